/*
 * Offers debug commands for the grand contest of the main world. Each command looks the manager up
 * afresh and does nothing, or logs nothing, when there is none. Fetching respects the contest's
 * condition, while adding points fetches regardless, waits for an instance and then opens it to
 * the player.
 */
using Engine;
using GameFrameworkV1;
using GenericEvent;
using OstrelExtra.Debugging;
using Varrow.Idle;

namespace GrandContestFeature;

/// <summary>For developers: the Great Acorn at once, in every state.</summary>
[DebugAutoItemClass]
public static class GrandContestDebug
{
    private const string Group = "GrandContest 2024";
    /// <summary>
    /// The longest wait for an instance in AddPoints.
    /// </summary>
    private const double Patience = 10;

    private static GrandContestManagerCSO? Manager =>
        World.Main?.Compositions.FindBeside<GrandContestManagerCSO>().FirstOrDefault();

    /// <summary>Lets the player take part, whatever they have reached.</summary>
    [DebugAutoItem(Group, "Add Grand Point", DefaultValue = "10")]
    public static void GrandContestAddOrderCoin(double point) => AddPoints(point).Forget();

    [DebugAutoItem(Group, "Fetch Current")]
    public static void GrandContestFetchCurrent()
    {
        // A missing manager and a manager without a condition pass this test too, hence the ?.
        // after it. The else branch is reached only with a manager whose condition isn't met.
        if (Manager is not { available.Meets: false }) Manager?.TryFetchEventInstance();
        else Logger.Log<GrandContestManagerCSO>(Manager.WhatOpensIt);
    }

    [DebugAutoItem(Group, "Reset Current")]
    public static void GrandContestResetCurrentEvent() => Manager?.CurrentInstance?.ResetEvent();

    [DebugAutoItem(Group, "Reset All")]
    public static void GrandContestResetAll() => Manager?.ResetGrandContest();

    [DebugAutoItem(Group, "Log Detail")]
    public static void GrandContestLogDetail() => Manager?.LogDetail();

    private static async Task AddPoints(double point)
    {
        Manager?.TryFetchEventInstance();
        // The fetch may return before there is an instance. If none has come by the end of the
        // wait, or it is of another type, no points are added.
        await MainThread.Until(static () => Manager?.CurrentInstance != null, Patience);
        if (Manager?.CurrentInstance is not GrandContestEventInstance contest) return;
        // Has to precede the score, which is meant to count even for a player who couldn't take
        // part yet.
        contest.InteractableAllowance = true;
        contest.TryAddScore(point, new SimpleRewardSourceWithName("debug_tool"));
    }
}
