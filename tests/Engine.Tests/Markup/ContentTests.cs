/*
 * Runs the content check on each file that the content folder lists, as a test of its own, within
 * a running game.
 */
using Engine;

namespace Engine.Tests.Markup;

/// <summary>What lies in the content folder.</summary>
public class ContentTests
{
    public static TheoryData<string> Files => [.. ContentFolder.Files];

    [Theory, MemberData(nameof(Files))]
    public void Every_file_opens(string file)
    {
        using GameRun run = new();
        Assert.Empty(ContentCheck.Run(file));
    }
}
