using System.Diagnostics;
using Engine;

namespace Game.Tests.Runtime;

/// <summary>A small child has got hold of the game.</summary>
public sealed class WildPlayTests
{
    private const double Hour = 3600;

    /// <summary>How many days the players have played before.</summary>
    private static readonly int[] Days = [0, 21, 2, 7, 40];

    private static readonly string? Hours = Environment.GetEnvironmentVariable("WILD_HOURS");

    public static TheoryData<int> Seeds => Environment.GetEnvironmentVariable("WILD_SEED") is { } seed ? [int.Parse(seed)] : [1, 2];

    /// <summary>
    /// WILD_HOURS=24 plays so long, WILD_SEED=3 in another way, and never closes the game if that is even. WILD_REPORT names a file for the errors,
    /// the memory after each hour and what was tapped how often. The time is shared out to <see cref="Days"/>.
    /// </summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_hands_do_nothing_breaks(int seed)
    {
        int hours = int.Parse(Hours ?? "0"), day = Days[(seed - 1) % Days.Length];
        using WildPlayer player = new(seed, day);
        if (hours == 0) player.Play(200);
        for (int hour = 1; hour <= hours; hour++)
        {
            int next = Days[(seed - 1 + (hour - 1) * Days.Length / hours) % Days.Length];
            if (next != day) player.SitDown(day = next);
            player.Play(Hour);
            Report(player, hour);
        }
        Assert.True(!player.Errors.Any(), string.Join("\n\n", player.Errors));
    }

    private static void Report(WildPlayer player, int hour)
    {
        if (Environment.GetEnvironmentVariable("WILD_REPORT") is not { } file) return;
        if (hour == 1) File.Delete(file);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        long managed = GC.GetTotalMemory(forceFullCollection: true), whole = Process.GetCurrentProcess().WorkingSet64;
        int objects = Scenes.List.SelectMany(static scene => scene.Roots)
            .Sum(static root => root.GetAllInChildren<Transform>(includeInactive: true).Count);
        int neverOpen = player.Taps.Count(static tap => tap.Value == 0);
        File.AppendAllLines(file,
            [$"hour {hour}: {managed >> 20} MB managed, {whole >> 20} MB in all, {objects} objects, {neverOpen} popups never open, {WildPlayer.Place}"]);
        File.WriteAllLines($"{file}.errors", player.Errors);
        File.WriteAllLines($"{file}.taps", player.Taps.OrderBy(static tap => tap.Key).Select(static tap => $"{tap.Value,6} {tap.Key}"));
    }
}
