using System.Text.RegularExpressions;
using Engine;

namespace Game.Tests.Content;

public partial class GuideTests
{
    /// <summary>What the examples that are no whole files stand in.</summary>
    private const string Place = """
        <Assets>
          <Scene id="place">
            <Rect id="screen">
              <UiCanvas/>
              <Rect id="rows"/>
              <Rect id="title"><UiLabel/></Rect>
              <Rect id="card"><UiShape/></Rect>
              {0}
            </Rect>
          </Scene>
          <Rect id="row"><UiLabel id="words"/></Rect>
        </Assets>
        """;

    [GeneratedRegex(@"```xml\n(.*?)```", RegexOptions.Singleline)]
    private static partial Regex Example();

    /// <summary>Components stand on an object each.</summary>
    [GeneratedRegex(@"^(?=<(?!/|!|Rect|Object|Use))(.*?)(?=^<|\z)", RegexOptions.Singleline | RegexOptions.Multiline)]
    private static partial Regex Component();

    /// <summary>Whoever copies an example from the guide for authors finds that it works.</summary>
    [Fact]
    public void All_examples_of_the_guide_open()
    {
        using GameRun run = new();
        string guide = File.ReadAllText(Path.Combine(ContentFolder.Place, "../docs/authoring.md"));
        int count = 0;
        foreach (Match match in Example().Matches(guide))
        {
            string example = match.Groups[1].Value;
            if (!example.StartsWith("<Assets>")) example = string.Format(Place, Component().Replace(example, "<Rect>$1</Rect>\n"));
            ContentFolder.Put($"game/yard/guide-{count++}.xml", example);
        }
        Assert.True(count > 5);
        IReadOnlyList<MarkupError> errors = ContentCheck.RunAll();
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
