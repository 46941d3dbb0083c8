using Brackwen.ExecutingFeature;
using Brackwen.Updating;
using Engine;
using GameFrameworkV1;
using OstrelExtra;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using Varrow;

namespace Brackwen.RVOfferFeature;

/// <summary>An offer for a video, as authors put it together.</summary>
public sealed class RVOfferItemCSO : ComposedSO, IAssetContentWithLifecycleDependency
{
    [Needed] public ConditionGroupCSO showingCondition = null!;

    /// <summary>Tells other contents whether it shows.</summary>
    public VariableBoolCSO? isShowingCSO;

    [Needed] public IRVOfferRewardProvider rewardProvider = null!;

    public RVOfferItemDisplayConfig displayConfig = new();

    public DurationConfig showingDuration = new(), hidingDuration = new();

    public Mediation.RewardType adRewardType;

    /// <summary>Done when the player has had it.</summary>
    public List<AbstractAssetExecutable> claimedExecutables = [];

    /// <summary>Done when it shows no longer, whatever the reason.</summary>
    public List<AbstractAssetExecutable> endedExecutables = [];

    [Reset] private RVOfferItemState? _stateToLoad;

    public RVOfferItem RvOfferItem { get; private set; } = null!;

    public RVOfferItemPopupData PopupData { get; private set; } = null!;

    public RVOfferItemButtonData ButtonData { get; private set; } = null!;

    /// <summary>The condition must begin first: otherwise the offer would go, and a new one come a moment later.</summary>
    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() => [showingCondition];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (DurationConfig duration in (DurationConfig[])[showingDuration, hidingDuration])
        {
            duration.Randomize();
            Listen(duration.isVipCSO, duration.Randomize);
        }
        RvOfferItem = new(showingCondition, showingDuration, hidingDuration, rewardProvider, adRewardType);
        PopupData = new(RvOfferItem, displayConfig.popupConfig);
        ButtonData = new(RvOfferItem, PopupData, displayConfig, showingDuration);
    }

    protected override void DoResume()
    {
        base.DoResume();
        RvOfferItem.Setup();
        RvOfferItem.InterpretState(_stateToLoad);
        Listen(RvOfferItem.IsShowing, OnShowingChanged);
        Listen(RvOfferItem.OnClaimed, claimedExecutables.ExecuteAll);
        TellOthers();
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_1s), RvOfferItem.Tick);
    }

    protected override void DoPause()
    {
        base.DoPause();
        RvOfferItem.Teardown();
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        PopupData.Cleanup();
        ButtonData.Cleanup();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        RVOfferItemState state = RvOfferItem.GetCurrentState();
        data.SetOrOmit(nameof(state.IsHiding), state.IsHiding, false);
        data.SetMomentThatWasLocal(nameof(state.HidingEndTime), state.HidingEndTime);
        data.SetOrOmit(nameof(state.IsShowing), state.IsShowing, false);
        data.SetMomentThatWasLocal(nameof(state.ShowingEndTime), state.ShowingEndTime);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _stateToLoad = new(
            data.Get<bool>(nameof(RVOfferItemState.IsHiding)), data.GetMomentThatWasLocal(nameof(RVOfferItemState.HidingEndTime)),
            data.Get<bool>(nameof(RVOfferItemState.IsShowing)), data.GetMomentThatWasLocal(nameof(RVOfferItemState.ShowingEndTime)));
    }

    private void OnShowingChanged()
    {
        TellOthers();
        if (!RvOfferItem.IsShowing.Value) endedExecutables.ExecuteAll();
    }

    private void TellOthers() => isShowingCSO?.SetCurrentValue(RvOfferItem.IsShowing.Value);

    /// <summary>A duration that is drawn from a range, anew each time.</summary>
    public sealed class DurationConfig : StoredNumber, IRVOfferDuration
    {
        /// <summary>In seconds.</summary>
        public RangeFloat durationRange_Normal, durationRange_Vip;

        public BoolCSO? isVipCSO;

        public void Randomize() => Store((isVipCSO is { Value: true } ? durationRange_Vip : durationRange_Normal).Rnd);
    }

    public sealed class RVOfferItemDisplayConfig
    {
        /// <summary>The key of a text.</summary>
        public string displayName = "";

        public RVOfferItemPopupConfig popupConfig = new();

        public RVOfferItemButtonConfig buttonConfig = new();
    }

    public sealed class RVOfferItemPopupConfig
    {
        public Popup? popupTemplate;

        /// <summary>The key of a text.</summary>
        public string title = "";

        /// <summary>The key of a text with a place for the amount of the first reward.</summary>
        public string desc = "";

        public AssetSelector? banner;
    }

    public sealed class RVOfferItemButtonConfig
    {
        public SceneObject? buttonTemplate;

        public AssetSelector? buttonIcon;
    }
}
