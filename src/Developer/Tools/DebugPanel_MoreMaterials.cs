using Brackwen.RVOfferFeature;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>Brings the crate of materials at once, and lets it go.</summary>
public sealed class DebugPanel_MoreMaterials : ADataProvider
{
    /// <summary>Seconds until it may come again.</summary>
    public double Cooldown => Math.Max(0, Trigger?.progressor.GetRemainingTime() ?? 0);

    private static RVOffer_MoreMaterials_Trigger? Trigger =>
        World.Shown?.Compositions.FindBeside<RVOffer_MoreMaterials_Trigger>().FirstOrDefault();

    public void ResetDailyLimit() => World.Shown?.ContentReferencing.RVOfferMoreMaterials?.RVTrigger.onRVRewarded
        .OfType<RVOfferExecutable_CountToday>().FirstOrDefault()?.limit.dailyCountCso.SetCurrentValue(0);

    public void SetCooldown(int seconds) => Trigger?.progressor.SetRemainingTime(seconds);

    public void ForceOffer() => Trigger?.Execute();

    /// <summary>The crate goes in a second.</summary>
    public void ForceCooldown() =>
        Trigger?.triggeredAssetExecutables.OfType<RVOfferExecutable_RestartTimer>().FirstOrDefault()?.rvOfferTimeProgressor.SkipRemainingTimeTo(1);

    protected override void OnUpdate() => TriggerChangedAll();
}
