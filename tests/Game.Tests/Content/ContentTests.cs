/*
 * Checks all content against its rules, then plays each trial scene by itself.
 */
using Engine;

namespace Game.Tests.Content;

public class ContentTests
{
    [Fact]
    public void Everything_in_the_content_folder_opens_and_keeps_the_rules()
    {
        using GameRun run = new();
        IReadOnlyList<MarkupError> errors = ContentCheck.RunAll();
        // The joined errors become the failure message, so one run shows them all.
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }

    /// <summary>Without those that need servers: see <see cref="Screens.DeveloperToolsTests"/> and <see cref="Live.RemoteSaleTests"/>.</summary>
    public static TheoryData<string> Parts => [.. Directory.GetFiles(Path.Combine(ContentFolder.Place, "scenes/parts"), "*.xml")
        .Where(file => File.ReadAllText(file).Contains("<Scene ")).Select(file => Path.GetFileNameWithoutExtension(file))
        .Where(static name => name is not ("developer" or "remote-sales")).Order()];

    /// <summary>
    /// Plays five seconds in steps of 0.05. Anything logged above Info fails the test.
    /// </summary>
    [Theory]
    [MemberData(nameof(Parts))]
    public void What_is_tried_out_in_a_scene_of_its_own_runs_without_complaints(string part)
    {
        using GameRun run = new();
        Assert.NotNull(Scenes.Load(part));
        run.Play(5, 0.05);
        Assert.DoesNotContain(Log.Lines, line => line.Level != LogLevel.Info);
        // Leaks are looked for after the run has ended, so it is disposed here already; the using
        // then disposes it again, which Dispose has to bear.
        run.Dispose();
        Assert.Empty(StaticLeaks.Found);
    }
}
