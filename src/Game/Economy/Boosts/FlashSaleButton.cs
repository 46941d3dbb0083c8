using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using PowerUp_2024;
using Varrow.Idle;

/// <summary>True for some seconds of play. It does not go on after a restart.</summary>
public sealed class IntervalTimerCSO : VariableBoolCSO, IUpdatee
{
    /// <summary>Runs until it is stopped.</summary>
    public bool infinite;
    public DoubleCSO? durationSeconds;

    private double _runningTime;
    [Reset] private double? _durationSeconds;

    public CallbackList<IntervalTimerCSO> OnTimerStart { get; set; } = new();

    public CallbackList<IntervalTimerCSO> OnTimerStop { get; set; } = new();

    /// <summary>Read once for every run.</summary>
    public double DurationSeconds => _durationSeconds ??= infinite ? double.MaxValue : durationSeconds?.Value ?? 0;

    public double RemainingSeconds => DurationSeconds - _runningTime;

    protected override bool DoHasPersistentData => false;

    /// <summary>Starts the time, from its beginning if it runs already.</summary>
    public void StartTimer()
    {
        (_runningTime, _durationSeconds) = (0, null);
        Updater.Register(this);
        SetCurrentValue(true);
        OnTimerStart.Invoke(this);
    }

    public void StopTimer()
    {
        Updater.Unregister(this);
        SetCurrentValue(false);
        OnTimerStop.Invoke(this);
    }

    public void SetRemainingTime(double remaining) => _runningTime = DurationSeconds - remaining;

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        _runningTime += dt;
        if (_runningTime >= DurationSeconds) StopTimer();
    }

    protected override void DoPause()
    {
        base.DoPause();
        Updater.Unregister(this);
    }
}

/// <summary>Offers a boost for a short time, after a wait in which the player is left alone.</summary>
public sealed class FlashSaleButton : ComposedSO
{
    /// <summary>Runs while the player is left alone.</summary>
    [Needed] public IntervalTimerCSO hideTimer = null!;

    /// <summary>The offer. When it is over, the next wait begins only when the boost becomes possible again.</summary>
    [Needed] public IntervalTimerCSO showTimer = null!;

    [Needed] public BoolCSO isAvailable = null!;
    [Needed] public PowerUpCSO powerUpCSO = null!;

    public BoolCSO PowerUpActive => powerUpCSO.PowerUpPlayer.IsPlayingCSO;

    public IntervalTimerCSO HideTimer => hideTimer;

    public IntervalTimerCSO ShowTimer => showTimer;

    /// <summary>Called when the player does not want the boost now.</summary>
    public void OnPowerUpDeny()
    {
        showTimer.StopTimer();
        if (isAvailable.Value) hideTimer.StartTimer();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(hideTimer.OnTimerStop, OnHideTimerStop);
        Listen(isAvailable, WaitIfPossible);
        Listen(PowerUpActive, OnPlayingChanged);
        Listen(GameplayVariables.Instance.OnActiveWorldChanged, OnWorldSwitched);
        WaitIfPossible();
    }

    private void WaitIfPossible()
    {
        if (isAvailable.Value && !PowerUpActive.Value && !hideTimer.Value && !showTimer.Value) hideTimer.StartTimer();
    }

    private void OnHideTimerStop(IntervalTimerCSO timer)
    {
        if (!PowerUpActive.Value) showTimer.StartTimer();
    }

    private void OnPlayingChanged()
    {
        if (PowerUpActive.Value)
        {
            hideTimer.StopTimer();
            showTimer.StopTimer();
        }
        else if (isAvailable.Value)
        {
            hideTimer.StartTimer();
        }
    }

    /// <summary>Ends an old offer when the player comes back to the world.</summary>
    private void OnWorldSwitched()
    {
        if (World.Shown != World || PowerUpActive.Value) return;
        if (showTimer.Value) showTimer.StopTimer();
        WaitIfPossible();
    }
}

public sealed class FlashSaleButtonView : View<FlashSaleButton>
{
    /// <summary>True if there is nothing to offer.</summary>
    public bool IgnoreLayout => Data is { } button && !button.PowerUpActive.Value && !button.ShowTimer.Value;

    /// <summary>The boost is on offer, or at work.</summary>
    public bool IsShown => Data != null && !IgnoreLayout;

    public PowerUpCSO? PowerUp => Data?.powerUpCSO;

    public void Deny() => Data?.OnPowerUpDeny();

    protected override void Follow(FlashSaleButton data)
    {
        base.Follow(data);
        Listen(data.ShowTimer, TriggerChanged_Dynamic);
        Listen(data.PowerUpActive, TriggerChanged_Dynamic);
    }
}
