using Engine;
using OstrelExtra.Debugging;

namespace GameTest;

/// <summary>Checks the content files from within the running game.</summary>
[DebugAutoItemClass]
public static class TestSystem
{
    /// <summary>The log has a line for each rule, and one for whatever breaks it.</summary>
    [DebugAutoItem("Tests", "Run all")]
    public static void GenerateAndRunAllTests()
    {
        foreach ((ContentRule rule, IReadOnlyList<MarkupError> errors) in ContentCheck.RunRules())
        {
            Log.Info($"Test {rule.GetType().Name}. Test result: {(errors.Count == 0 ? "passed" : "failed")}");
            foreach (MarkupError error in errors) Log.Error($"{error}");
        }
    }
}
