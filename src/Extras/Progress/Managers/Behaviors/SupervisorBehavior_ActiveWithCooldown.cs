using GameFrameworkV1;
using OstrelExtra;
using Varrow;

namespace SupervisorV2;

/// <summary>An ability that the player uses: it lasts for a while, then the manager rests. Both go on while the game is closed.</summary>
public sealed class SupervisorBehavior_ActiveWithCooldown : SupervisorBehavior, ISupervisorBehavior_WithEffectUnits, IUpdatee
{
    public CalculatorConfig_Common activeDurationCalculator = new(), cooldownDurationCalculator = new();
    public SupervisorEffectDetailUnitConfig activeDurationDisplayConfig = new(), cooldownDurationDisplayConfig = new();

    [Reset] private readonly BasicBool _isActive = new(), _isOnCooldown = new();
    [SavedMoment("ActiveWithCooldown_ActiveUntil")] private readonly BasicNumber _activeUntil = new();
    [SavedMoment("ActiveWithCooldown_CooldownUntil")] private readonly BasicNumber _cooldownUntil = new();
    private SupervisorEffectDetailUnit _activeDuration = null!, _cooldownDuration = null!;

    public IBool IsActive => _isActive;

    public IBool IsOnCooldown => _isOnCooldown;

    /// <summary>The moment at which the manager's work ends, by the clock of <see cref="GameplayStatics"/>.</summary>
    public INumber ActiveUntil => _activeUntil;

    /// <summary>The moment at which the manager's rest ends, by the same clock as <see cref="ActiveUntil"/>.</summary>
    public INumber CooldownUntil => _cooldownUntil;

    /// <summary>In seconds.</summary>
    public INumber ActiveDuration => _activeDuration.CurrentValue;

    /// <summary>In seconds, from the end of the ability on.</summary>
    public INumber CooldownDuration => _cooldownDuration.CurrentValue;

    public IEnumerable<SupervisorEffectDetailUnit> EffectDetailUnits => [_activeDuration, _cooldownDuration];

    /// <summary>Does nothing while the ability lasts or the manager rests.</summary>
    public void TryActivate()
    {
        double now = GameplayStatics.CurrentTime;
        if (now < _cooldownUntil.Value || now < _activeUntil.Value) return;
        _activeUntil.SetValue(now + ActiveDuration.Value);
        _cooldownUntil.SetValue(_activeUntil.Value + CooldownDuration.Value);
        Refresh();
        Updater.Register(this);
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        Refresh();
        // Until the player uses it again, nothing changes.
        if (!_isActive.Value && !_isOnCooldown.Value) Updater.Unregister(this);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _activeDuration = MakeUnit(activeDurationCalculator, activeDurationDisplayConfig);
        _cooldownDuration = MakeUnit(cooldownDurationCalculator, cooldownDurationDisplayConfig);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Refresh();
        Listen(Growth.ActualLevel, OnLevelChanged);
        Updater.Register(this);
        EndWith(() => Updater.Unregister(this));
    }

    protected override void DoLoad(PersistentData data) => Refresh();

    /// <summary>A manager who rises while at work afterwards rests as long as the new level says.</summary>
    private void OnLevelChanged()
    {
        if (_isActive.Value) _cooldownUntil.SetValue(_activeUntil.Value + CooldownDuration.Value);
    }

    private void Refresh()
    {
        double now = GameplayStatics.CurrentTime;
        _isActive.SetValue(_activeUntil.Value > now);
        _isOnCooldown.SetValue(_cooldownUntil.Value > now);
    }
}
