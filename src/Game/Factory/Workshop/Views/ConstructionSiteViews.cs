using Brackwen.OrderFeature;
using KZRA.Core.MVC;
using Varrow.Idle;

/// <summary>The workshop before it stands.</summary>
public sealed class ConstructionSiteView : View<ConstructionSite>
{
    public ConstructionSiteStage? Stage => Data?.CurrentStage;

    public bool IsBuilding => Stage is { IsBuilding: true, IsBuildDone: false };

    public double RemainingTime => Stage?.RemainingTime ?? 0;

    public float Progress => Stage?.Progress ?? 0;

    /// <summary>The stage can begin, and its wood is there.</summary>
    public bool CanBuild => Stage is { IsStarted: false, IsAvailable: true, CanBuild: true };

    /// <summary>Nothing can be done here before there is more wood.</summary>
    public bool NeedsWood => Stage is { IsStarted: false, CanBuild: false };

    public bool IsBuildDone => Stage is { IsBuildDone: true };

    public bool IsSkipWorthIt => ConstructionView.IsWorthVideo(RemainingTime);

    /// <summary>Players without advertisements get it from time to time.</summary>
    public bool ShouldShowSkip => IsBuilding && SkipWaitTime <= 0;

    public bool ShouldShowSkipWait => IsBuilding && !ShouldShowSkip;

    /// <summary>In how many seconds the player can skip time again.</summary>
    public double SkipWaitTime => Data?.World is { AdFree: true, Misc: var misc }
        ? misc.LastTime_ConstructionSiteSkip + misc.ConstructionSiteSkipInterval_AdFree - GameplayStatics.CurrentTime
        : 0;

    public void Build() => Stage?.Build();

    public void Complete() => Data?.Complete();

    /// <summary>The workshop's own order is among them.</summary>
    public void OpenOrders()
    {
        Data!.Manager.BrackwenRequestingModule.EnsureBrackwenOrderForSiteBuild();
        OrderSystemUtils.OpenOrdersPopup(Data.World);
    }

    public void Skip5mins()
    {
        if (ShouldShowSkip && Stage is { } stage) Mediation.ShowRewardedVideoIfAvailable(Mediation.RewardType.SkipConstructionSite, () =>
        {
            World world = stage.World;
            stage.TravelTime(world.Misc.ConstructionSkipDuration);
            if (world.AdFree) world.Misc.LastTime_ConstructionSiteSkip = GameplayStatics.CurrentTime;
            TriggerChangedAll();
        });
    }

    protected override void Follow(ConstructionSite site)
    {
        Listen(site.OnStatusChanged, TriggerChangedAll);
        Listen(site.OnProgress, () => TriggerChanged("time"));
    }
}

/// <summary>Shows one stage of the site.</summary>
public sealed class ConstructionSiteStageView : View<ConstructionSiteStage>
{
    public bool IsCurrent => Data?.Site.CurrentStage == Data && Data != null;

    /// <summary>How much of the stage's wood is there.</summary>
    public double CurrentBrackwens => Data switch
    {
        null => 0,
        { IsStarted: true } stage => stage.RequiredBrackwens,
        { } stage => Math.Min(stage.CurrentBrackwens, stage.RequiredBrackwens),
    };

    protected override void Follow(ConstructionSiteStage stage) => Listen(stage.Site.OnStatusChanged, TriggerChangedAll);
}
