using Engine;

namespace Game.Tests.Content;

/// <summary>Everything in the content folder.</summary>
public class ContentTests
{
    static ContentTests() => GameParts.Register();

    public static TheoryData<string> Files => [.. ContentFolder.Files];

    public static TheoryData<Type> Rules
    {
        get
        {
            GameParts.Register();
            return [.. ContentRule.All];
        }
    }

    [Theory, MemberData(nameof(Files))]
    public void Every_file_opens(string file)
    {
        using GameRun run = new();
        Assert.Empty(ContentCheck.Run(file));
    }

    [Theory, MemberData(nameof(Rules))]
    public void Every_rule_holds(Type rule)
    {
        using GameRun run = new();
        AuthoredContent content = AuthoredContent.Open();
        ((ContentRule)Activator.CreateInstance(rule)!).Check(content);
        Assert.Empty(content.Errors);
    }
}
