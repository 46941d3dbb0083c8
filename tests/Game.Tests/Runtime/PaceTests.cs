using Game.Tests.Factory;
using Varrow.Idle;

namespace Game.Tests.Runtime;

/// <summary>How fast the game goes for somebody who plays it.</summary>
public class PaceTests
{
    /// <summary>Minutes, from the earliest to the latest that are fun.</summary>
    private static readonly (string What, double From, double To)[] Road =
    [
        ("square-deal", 0, 0.5), ("order paid", 0.3, 1.5), ("mission claimed", 0.3, 2), ("manager hired", 0.5, 4), ("machine evolved", 1.5, 8),
        ("slice-of-life", 1.5, 9), ("smooth-talker", 4.5, 24), ("factory 1", 16, 40),
    ];

    private const double FirstVisit = 40;

    /// <summary>
    /// PLAY_DAYS=14 plays on for two weeks, with short visits between morning and evening, and PLAY_REPORT names a file for
    /// what happened when.
    /// </summary>
    [Fact]
    public void The_first_visit_has_always_something_to_do()
    {
        using WholeGame game = new(earns: true);
        ScriptedPlayer player = new(game);
        player.Play(60 * FirstVisit);
        Assert.InRange(player.LongestPause, 0, 120);
        if (Environment.GetEnvironmentVariable("PLAY_DAYS") is { } days) PlayDays(player, int.Parse(days));
        if (Environment.GetEnvironmentVariable("PLAY_REPORT") is { } file)
        {
            File.WriteAllLines(file,
            [
                .. player.Firsts.Select(static first => $"day {first.Value.Day,5:0.0}, minute {first.Value.Minute,6:0.0}: {first.Key}"),
                $"{player.LongestPause:0} seconds without anything to do", .. WholeGame.Errors,
            ]);
        }
        Assert.All(Road, step => Assert.InRange(player.Firsts.GetValueOrDefault(step.What, new(double.MaxValue, 0)).Minute, step.From, step.To));
        Assert.Empty(WholeGame.Errors);
    }

    private static void PlayDays(ScriptedPlayer player, int days)
    {
        const int Visits = 8;
        const double Break = 2, Night = 24 - (Visits - 1) * Break;
        for (int day = 0; day < days; day++)
        {
            for (int visit = 0; visit < Visits; visit++)
            {
                player.Leave(visit == 0 ? Night : Break);
                player.Play(60 * 6);
            }
        }
    }
}
