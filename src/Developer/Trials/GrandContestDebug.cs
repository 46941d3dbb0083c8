using GenericEvent;
using OstrelExtra.Composition;
using OstrelExtra.Debugging;

namespace GrandContestFeature;

/// <summary>For developers: the Great Acorn at once, in every state.</summary>
[DebugAutoItemClass]
public static class GrandContestDebug
{
    private const string Group = "GrandContest 2024";

    private static GrandContestManagerCSO? Manager => GameplayVariables.Instance.GetUniverse()?.MainWorld?.Compositions?.GetChild<GrandContestManagerCSO>();

    [DebugAutoItem(Group, "Add Grand Point", DefaultValue = "10")]
    public static void GrandContestAddOrderCoin(double point) => Manager?.CurrentInstance?.TryAddScore(point, new SimpleRewardSourceWithName("debug_tool"));

    [DebugAutoItem(Group, "Fetch Current")]
    public static void GrandContestFetchCurrent()
    {
        if (Manager is not { available.Meets: false }) Manager?.TryFetchEventInstance();
        else Logger.Log<GrandContestManagerCSO>(Manager.WhatOpensIt);
    }

    [DebugAutoItem(Group, "Reset Current")]
    public static void GrandContestResetCurrentEvent() => Manager?.CurrentInstance?.ResetEvent();

    [DebugAutoItem(Group, "Reset All")]
    public static void GrandContestResetAll() => Manager?.ResetGrandContest();

    [DebugAutoItem(Group, "Log Detail")]
    public static void GrandContestLogDetail() => Manager?.LogDetail();
}
