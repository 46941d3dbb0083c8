using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>What was left when a pass ended. The player has it already, but for what is in the chests.</summary>
public sealed record NewpassEnd(Newpass Pass, IReadOnlyList<GivenRewardData> Given)
{
    internal static void OpenChests(World? world)
    {
        using RewardContextual.RewardContextScope scope = new("newpass_level_reward");
        RewardCommons.OnBatchingEnded(world);
    }
}

/// <summary>Shows it in one list. Then the chests open together.</summary>
public sealed class NewpassEndPopup : MVCViewPopup<NewpassEnd>
{
    [Needed] public ChestRewardSummary summary = null!;
    [Needed] public NewpassVisualConfigView_VariantOverriding look = null!;

    public string Farewell => string.Format(T._("Season/X is over"), ViewData?.Pass.VisualConfig.ShortName);

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (ViewData != null)
        {
            look.Setup(ViewData.Pass.VisualConfig);
            summary.Show([.. ViewData.Given.Select(GameEvent_2024.EventEnd.Given)]);
        }
        TriggerChangedAll();
    }

    protected override void OnDismissed()
    {
        summary.FlyHome();
        NewpassEnd.OpenChests(ViewData?.Pass.Universe.MainWorld);
        base.OnDismissed();
    }
}
