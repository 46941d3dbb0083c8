using Engine;
using KZRA.Core;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;

namespace PowerUp_2024;

/// <summary>Where the time of a power-up came from.</summary>
public enum PowerUpPurchaseSourceType
{
    None = 0,
    Ads = 1,
    GameCurrency = 10,
    IAP = 20,
    GameLogic = 30,
}

/// <summary>A piece of time that the player has won or bought.</summary>
public sealed class PowerUpPlayingUnit : SavedRecord, IDataPersistent
{
    public PowerUpPlayingUnit() { }

    public PowerUpPlayingUnit(string key, string creatorID, double duration) =>
        (Key, CreatorID, Duration, Remaining) = (key, creatorID, duration, duration);

    [field: Saved("ID")] public string Key { get; private set; } = "";

    /// <summary>The content that made the unit, and may shorten it.</summary>
    [field: Saved("CreatorID")] public string CreatorID { get; private set; } = "";

    /// <summary>In seconds.</summary>
    [field: Saved("Duration")] public double Duration { get; private set; }

    [field: Saved("Remaining")] public double Remaining { get; private set; }

    public void SetDuration(double duration) => Duration = duration;

    public void ReduceRemaining(double delta) => Remaining -= delta;
}

/// <summary>
/// The clock of a power-up. It plays one piece of time after the other, also while the game is closed, but not while an
/// advertisement is shown.
/// </summary>
public sealed class PowerUpPlayerCSO : ComposedSO
{
    private const float TickSeconds = 0.5f;
    private const string UnitsKey = "playingUnits";

    /// <summary>Set here for others to see: true while the power-up is at work.</summary>
    [Needed] public VariableBoolCSO isPlayingCso = null!;

    private readonly List<PowerUpPlayingUnit> _playingUnits = [];
    [SavedMoment("lastRunningTime")] private double _lastRunningTime;
    private bool _isAdShowing;

    public VariableBoolCSO IsPlayingCSO => isPlayingCso;

    public bool IsPlaying => isPlayingCso.Value;

    [field: Saved("paused")] public bool Paused { get; private set; }

    public IReadOnlyList<PowerUpPlayingUnit> PlayingUnits => _playingUnits;

    public PowerUpCSO TargetPowerUpCSO { get; private set; } = null!;

    /// <summary>When the last piece of time was over; 0 if that was before the game began.</summary>
    [field: Reset] public double EndedAt { get; private set; }

    /// <summary>In seconds.</summary>
    public double TotalRemaining => _playingUnits.Sum(static unit => unit.Remaining);

    /// <summary>The whole duration, with what has been played since it began.</summary>
    public double TotalDuration => _playingUnits.Sum(static unit => unit.Duration);

    public PowerUpPlayingUnit? GetCurrentUnit() => _playingUnits.Find(static unit => unit.Remaining > 0);

    public void Enqueue(PowerUpPlayingUnit unit)
    {
        if (_playingUnits.Contains(unit)) return;
        Advance();
        _playingUnits.Add(unit);
        Logger.Log<PowerUpPlayerCSO>("Enqueue {0}s", unit.Duration);
        Advance();
    }

    public void Pause()
    {
        Advance();
        Paused = true;
        Advance();
    }

    public void Resume()
    {
        Advance();
        Paused = false;
        Advance(tellAlways: true);
    }

    /// <summary>Ends it now.</summary>
    public void Stop() => SubtractRemainingTimes(TotalRemaining);

    /// <summary>Takes time away, also while the power-up is paused.</summary>
    public void SubtractRemainingTimes(double timePassed)
    {
        Subtract(timePassed, GameplayStatics.CurrentTime);
        Advance();
    }

    protected override void OnParentSet()
    {
        base.OnParentSet();
        TargetPowerUpCSO = RequireNearestParent<PowerUpCSO>();
    }

    protected override void DoReset()
    {
        base.DoReset();
        _playingUnits.Clear();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(Mediation.AdShown, OnAdShown);
        Listen(Mediation.AdDismissed, OnAdDismissed);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Updater.Every(TickSeconds), () => Advance());
        Advance();
    }

    protected override void DoSave(PersistentData data) => PersistentDataHelper.SaveList(data, UnitsKey, _playingUnits);

    protected override void DoLoad(PersistentData data)
    {
        _playingUnits.Clear();
        PersistentDataHelper.LoadList(data, UnitsKey, record =>
        {
            PowerUpPlayingUnit unit = new();
            unit.LoadPersistentData(record);
            _playingUnits.Add(unit);
        });
    }

    /// <summary>Lets the time pass since the last call.</summary>
    private void Advance(bool tellAlways = false)
    {
        double now = GameplayStatics.CurrentTime, passed = now - _lastRunningTime;
        _lastRunningTime = now;
        if (_isAdShowing) return;
        if (!Paused && GetCurrentUnit() != null) Subtract(Math.Max(passed, 0), now);
        bool isActive = !Paused && GetCurrentUnit() != null;
        if (isActive != IsPlaying || tellAlways) isPlayingCso.SetCurrentValue(isActive);
        if (!isActive && !Paused) _playingUnits.Clear();
    }

    private void Subtract(double seconds, double now)
    {
        foreach (PowerUpPlayingUnit unit in _playingUnits)
        {
            double part = Math.Min(seconds, unit.Remaining);
            unit.ReduceRemaining(part);
            seconds -= part;
        }
        if (GetCurrentUnit() == null) EndedAt = now - seconds;
    }

    private void OnAdShown()
    {
        Logger.Log<PowerUpPlayerCSO>("on AdShown - CurrentTime: {0}", GameplayStatics.CurrentTime);
        _isAdShowing = true;
    }

    private void OnAdDismissed()
    {
        Logger.Log<PowerUpPlayerCSO>("on AdDimissed - CurrentTime: {0}", GameplayStatics.CurrentTime);
        if (!_isAdShowing) return;
        _isAdShowing = false;
        _lastRunningTime = GameplayStatics.CurrentTime;
    }
}

/// <summary>Makes pieces of time. When they become shorter, so do those that it has made.</summary>
public sealed class PowerUpPlayingUnitHandler_CreateAndClamp : ComposedSO
{
    private const int KeyLength = 8;

    [Needed] public PowerUpPlayerCSO player = null!;
    [Needed] public DoubleCSO duration = null!;

    public PowerUpPlayerCSO Player => player;

    public void CreateAndPlayNewUnit() => player.Enqueue(new(StringUtils.RandomGUID(KeyLength), ID, duration.Value));

    protected override void DoResume()
    {
        base.DoResume();
        Listen(duration, Clamp);
        Clamp();
    }

    private void Clamp()
    {
        // Until it begins, a duration is 0.
        if (duration.Value <= 0) return;
        foreach (PowerUpPlayingUnit unit in player.PlayingUnits)
        {
            if (unit.CreatorID != ID || unit.Remaining <= duration.Value) continue;
            unit.ReduceRemaining(unit.Remaining - duration.Value);
            unit.SetDuration(duration.Value);
        }
    }
}

/// <summary>Turns a reward into time.</summary>
public sealed class RewardReceiver_AddPowerUpActiveTime : RewardReceiver
{
    public RewardType rewardType;
    public PowerUpPurchaseSourceType powerupSource;
    [Needed] public PowerUpPlayingUnitHandler_CreateAndClamp playingUnitMaker = null!;

    protected override bool ShouldProcess(RewardGivingAction rga) => rga.RewardType == rewardType && rga.World == World;

    protected override void Receive(GivenRewardData? given)
    {
        if (given == null) return;
        for (int i = 0; i < given.givingData.Amount; i++) playingUnitMaker.CreateAndPlayNewUnit();
        playingUnitMaker.Player.TargetPowerUpCSO.PurchaseRemember?.SetLastPurchaseSource(powerupSource);
    }
}
