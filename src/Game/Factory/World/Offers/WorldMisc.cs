using GameFrameworkV1;
using IAAConfig;
using OstrelExtra;

namespace Varrow.Idle;

/// <summary>How long a world's offers stay away and how often waits can be skipped. Players without videos wait in other ways.</summary>
public sealed partial class WorldMisc : AssetContent
{
    /// <summary>Seconds for which the offer of double speed stays away.</summary>
    public RangeFloat x2SpeedDuration = new(60, 90);
    public RangeFloat x2SpeedDuration_AdFree = new(180, 270);

    /// <summary>Seconds for which the offer of a flash sale stays away.</summary>
    public RangeFloat flashSaleDuration = new(120, 150);
    public RangeFloat flashSaleDuration_AdFree = new(300, 375);

    /// <summary>Seconds until the wait for new orders can be skipped again.</summary>
    public float orderSkipInterval_AdFree = 1800;

    /// <summary>Seconds until the workshop's own building can be hurried again.</summary>
    public float constructionSiteSkipInterval_AdFree = 1800;

    /// <summary>Seconds until the workshop's orders can be exchanged again.</summary>
    public float constructionOrderSkipInterval_AdFree = 1800;

    /// <summary>Seconds until something under construction can be hurried again.</summary>
    public float constructionSkipInterval_AdFree = 1800;

    /// <summary>What more money for the longest time away costs in diamonds, without upgrades.</summary>
    public double offlineDiamondCost = 20;
    public double offlineDiamondCost_AdFree = 10;

    /// <summary>Seconds by which a construction is hurried.</summary>
    public double constructionSkipDuration = 300;

    public IAAConfigInterceptorSO? iaaInterceptor_OrderSkipInterval_AdFree;
    public IAAConfigInterceptorSO? iaaInterceptor_ConstructionSkipInterval_AdFree;
    public IAAConfigInterceptorSO? iaaInterceptor_ConstructionSkipDuration;

    public static double CurrentTime => GameplayStatics.CurrentTime;

    /// <summary>The clock that versions before 1.12 went by.</summary>
    public static double CurrentTimeOld => TimeUtils.CurrentSeconds;

    public bool AdFree => World.AdFree;

    /// <summary>Drawn anew from its range each time it is read.</summary>
    public double X2SpeedPeriod => (AdFree ? x2SpeedDuration_AdFree : x2SpeedDuration).Rnd;

    /// <inheritdoc cref="X2SpeedPeriod"/>
    public double FlashSalePeriod => (AdFree ? flashSaleDuration_AdFree : flashSaleDuration).Rnd;

    public double OfflineDiamondCost => AdFree ? offlineDiamondCost_AdFree : offlineDiamondCost;

    public double OrderSkipInterval_AdFree => Intercept(iaaInterceptor_OrderSkipInterval_AdFree, orderSkipInterval_AdFree);

    public double ConstructionSiteSkipInterval_AdFree => constructionSiteSkipInterval_AdFree;

    public double ConstructionOrderSkipInterval_AdFree => constructionOrderSkipInterval_AdFree;

    public double ConstructionSkipInterval_AdFree =>
        Intercept(iaaInterceptor_ConstructionSkipInterval_AdFree, constructionSkipInterval_AdFree);

    public double ConstructionSkipDuration => Intercept(iaaInterceptor_ConstructionSkipDuration, constructionSkipDuration);

    private static double Intercept(IAAConfigInterceptorSO? interceptor, double value) => interceptor?.InterceptValue(value) ?? value;
}
