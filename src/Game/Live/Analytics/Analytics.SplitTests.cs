using Brackwen.SplitTestV2Feature;
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Varrow;

public static partial class Analytics
{
    public static void OnSplitTestStarted(SplitTest test) => LogSplitTest(test, NoProgress);

    public static void OnSplitTestStartedV2(SplitTestV2 test) => TellSplitTest(test.TestDisplayName, Write(test.CurrentGroupIndex), NoProgress, null);

    /// <param name="conversion">What the player did.</param>
    public static void LogSplitTest(SplitTest test, string conversion, Extras? details = null) =>
        TellSplitTest(test.testName, test.ActiveVariant?.name ?? NoProgress, conversion, details);

    /// <summary>The attribution service compares the groups: it hears of every player, not only of a sample.</summary>
    private static void TellSplitTest(string name, string group, string conversion, Extras? details) => LogEvent(ClientFlags.Appsflyer, "SplitTest",
        Overlay(Overlay(
            Add([], [("TestName", name), ("Group", group), ("UserSource", UserSource), ("Conversion", conversion), ("Conversion_Metrics", NoProgress)]),
            BasicParams()), details));
}
