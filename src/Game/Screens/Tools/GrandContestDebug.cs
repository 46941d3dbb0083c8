using OstrelExtra.Composition;
using OstrelExtra.Debugging;

namespace GrandContestFeature;

/// <summary>Does the same to the Great Acorn.</summary>
[DebugAutoItemClass]
public static class GrandContestDebug
{
    private const string Group = "GrandContest 2024";

    private static GrandContestManagerCSO? Manager => GameplayVariables.Instance.GetUniverse()?.MainWorld?.Compositions?.GetChild<GrandContestManagerCSO>();

    [DebugAutoItem(Group, "Add Grand Point", DefaultValue = "100")]
    public static void GrandContestAddOrderCoin(int point) => Manager?.CurrentInstance?.TryAddScore(point, new SimpleRewardSourceWithName("debug_tool"));

    [DebugAutoItem(Group, "Fetch Current")]
    public static void GrandContestFetchCurrent()
    {
        if (Manager is not { available.Meets: false } manager) Manager?.TryFetchEventInstance();
        else Logger.Error<GrandContestManagerCSO>("{0}", manager.WhatOpensIt);
    }

    [DebugAutoItem(Group, "Reset Current")]
    public static void GrandContestResetCurrentEvent() => Manager?.CurrentInstance?.ResetEvent();

    [DebugAutoItem(Group, "Reset All")]
    public static void GrandContestResetAll() => Manager?.ResetGrandContest();

    [DebugAutoItem(Group, "Log Detail")]
    public static void GrandContestLogDetail() => Manager?.LogDetail();
}
