using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using OstrelExtra.DataArchitecture;
using Varrow;
using Varrow.Idle;

/// <summary>The side button of a timed reward: it follows whichever world the player sees.</summary>
public sealed class RewardIndicator : ADataProvider
{
    public RewardSelector rewardSelector = new();

    /// <summary>The player takes up what is offered.</summary>
    public DesignerEvent onPressed = new();

    private readonly Listening _listening = new();
    private AReward? _reward;

    public AReward? Reward => _reward ??= World.Shown?.RewardManager is { } rewards
        ? rewardSelector.Property?.GetValue(rewards) as AReward : null;

    /// <summary>The reward can be taken now. Also true if the button has no reward to wait for.</summary>
    public bool IsActivated => Reward?.IsAvailable.Value ?? true;

    public float SliderValue => IsActivated ? 0 : 1;

    public bool HasCountdown => Reward is { OfferCountdownFactor: >= 0 };

    public float CountdownFactor => Math.Clamp(Reward?.OfferCountdownFactor ?? 0, 0, 1);

    public void OnPressed()
    {
        if (Reward is { IsAvailable.Value: true }) onPressed.Invoke();
    }

    /// <summary>Nothing slides when the screen is first seen.</summary>
    public void ImmediatePosition()
    {
        if (Object.GetInChildren<MonoChaseSlider>() is { } slider) slider.Slider = slider.TargetSlider;
    }

    protected override void OnEnabled()
    {
        this.Listen(GameplayVariables.Instance.OnActiveWorldChanged, OnWorldSwitch);
        OnWorldSwitch();
    }

    protected override void OnDisabled() => _listening.End();

    private void OnWorldSwitch()
    {
        _reward = null;
        _listening.End();
        _listening.Begin(Reward?.IsAvailable, TriggerChangedAll);
        TriggerChangedAll();
    }
}

/// <summary>The side button of a boost, there for some time and gone for some, until the boost runs.</summary>
public abstract class OffererBase : SceneComponent, MasterTool.IToolable
{
    private const float HidingStep = 0.5f;

    /// <summary>For how many seconds the button shows, and for how many it stays away.</summary>
    public float showingDuration, hidingDuration;

    [Needed] public UiRect target = null!;

    private readonly Listening _listening = new();
    private bool _isActive, _isHiding, _isShowing;
    private float _hidingEnd, _sinceStep;

    int MasterTool.IToolable.Order => Transform.SiblingIndex;

    string MasterTool.IToolable.Label => Object.Name;

    public bool CycleStarted { get; private set; }

    /// <summary>Seconds since it was hidden.</summary>
    public float HidingTime { get; private set; }

    /// <summary>Seconds since it was shown.</summary>
    public float ShowingTime { get; private set; }

    /// <summary>The cycle begins anew, and nothing was shown yet.</summary>
    protected bool FirstTime { get; set; }

    protected virtual float HidingDuration => hidingDuration;
    protected virtual bool ShowFirst => false;
    protected virtual bool StartOnAwake => true;
    protected abstract PowerUp? PowerUp { get; }

    public void StartTheLifeCycle()
    {
        if (CycleStarted) return;
        CycleStarted = FirstTime = true;
        if (ShowFirst) ShowUp();
        else StartHiding();
    }

    public void StopTheLifeCycle()
    {
        HideAway();
        StopTimers();
        CycleStarted = false;
    }

    [MasterTool.Method("Show")]
    public void ShowUp()
    {
        if (!IsOn) Logger.Error<OffererBase>("{0} not active. Cannot start ShowUp coroutine", this);
        else (_isShowing, ShowingTime) = (true, 0);
        OnShowUp();
    }

    [MasterTool.Method("Hide")]
    public void HideAway()
    {
        OnHideAway();
        if (PowerUp is not { Activated: true }) StartHiding();
    }

    public void StartHiding()
    {
        if (!IsOn) Logger.Error<OffererBase>("{0} not active. Cannot start StartHiding coroutine", this);
        else if (!_isHiding) (_isHiding, HidingTime, _sinceStep, _hidingEnd) = (true, 0, 0, HidingDuration);
    }

    /// <summary>Begins anew, as if the boost had just ended.</summary>
    public void ResetToDefault(bool showFirst)
    {
        StopTimers();
        OnActivate();
        if (showFirst) ShowUp();
        else OnDeactivate();
    }

    protected abstract void OnShowUp();

    protected abstract void OnHideAway();

    protected virtual void Setup() { }

    protected virtual void Teardown() { }

    protected virtual void OnActivate() => StopTheLifeCycle();

    protected virtual void OnDeactivate() => StartTheLifeCycle();

    protected void ConnectEvents()
    {
        DisconnectEvents();
        _listening.Begin(PowerUp?.OnChanged, OnPowerUpChanged);
    }

    protected void DisconnectEvents() => _listening.End();

    protected override void OnStarted()
    {
        if (PowerUp is { Activated: true }) OnActivate();
        else if (StartOnAwake) OnDeactivate();
        Setup();
        ConnectEvents();
    }

    protected override void OnUpdate()
    {
        if (_isHiding && (_sinceStep += FrameTime.Step) >= HidingStep)
        {
            _sinceStep -= HidingStep;
            HidingTime += HidingStep;
            if (HidingTime >= _hidingEnd)
            {
                _isHiding = false;
                ShowUp();
            }
        }
        if (!_isShowing || (ShowingTime += FrameTime.Step) < showingDuration) return;
        _isShowing = false;
        HideAway();
    }

    protected override void OnDestroyed()
    {
        Teardown();
        DisconnectEvents();
    }

    private void StopTimers() => _isHiding = _isShowing = false;

    private void OnPowerUpChanged(PowerUp boost, string change)
    {
        if (boost.Activated == _isActive) return;
        _isActive = boost.Activated;
        if (_isActive) OnActivate();
        else OnDeactivate();
    }
}

/// <summary>The bar of a side button. It shrinks until the offer above it goes away.</summary>
public sealed class SideButtonTimer : ADataProvider
{
    /// <summary>What the bar is part of: while it is hidden, nothing moves.</summary>
    [Needed] public SceneObject activeRoot = null!;

    [Needed] public RectTransformPositioner valueRect = null!;

    public RewardIndicator? RewardIndicator { get; private set; }

    public OffererBase? Offerer { get; private set; }

    public float RemainingFactor =>
        RewardIndicator != null ? RewardIndicator.Reward?.OfferCountdownFactor ?? 0
        : Offerer is { showingDuration: > 0 } ? 1 - Offerer.ShowingTime / Offerer.showingDuration
        : 0;

    public float OneMinusRemainingFactor => 1 - RemainingFactor;

    protected override void OnCreated()
    {
        RewardIndicator = Object.GetInParents<RewardIndicator>(includeInactive: true);
        Offerer = Object.GetInParents<OffererBase>(includeInactive: true);
        RewardIndicator?.DataChanged += (_, _, _) => TriggerChangedAll();
    }

    protected override void OnUpdate()
    {
        if (activeRoot.Active) valueRect.AnchorMinX = OneMinusRemainingFactor;
    }
}

/// <summary>A side button that authors describe: when it is there, for how long it rests, and what a tap does.</summary>
public sealed class CooldownTimerButtonCSO : ComposedSO
{
    [Needed] public BoolCSO ShowCondition = null!;
    [Needed] public CooldownUntilTimeCSO Cooldown = null!;
    [Needed] public ActionCSO ClickAction = null!;
}

public sealed class CooldownTimerButtonCSOView : View<CooldownTimerButtonCSO>
{
    public BoolCSO? ShowCondition => Data?.ShowCondition;
    public CooldownUntilTimeCSO? Cooldown => Data?.Cooldown;
    public ActionCSO? ClickAction => Data?.ClickAction;
}
