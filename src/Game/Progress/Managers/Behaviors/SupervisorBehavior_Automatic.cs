using GameFrameworkV1;
using KZRA.Core;
using Varrow;

namespace SupervisorV2;

/// <summary>
/// Lets some work go on by itself once the manager is good enough for the factory, unless the player has switched that off.
/// </summary>
/// <param name="toggleKey">Save files know the player's switch by it.</param>
/// <param name="isAbleAtFirst">Whether the manager counts as able until the level is known.</param>
public abstract class SupervisorBehavior_Automatic(string toggleKey, bool isAbleAtFirst) : SupervisorBehavior, ISupervisorBehavior_MigrateFromV1ToV2
{
    /// <summary>What the player lets happen with the switch.</summary>
    [LocaleKey] public string switchKey = "";

    private readonly BasicBool _toggle = new(true), _isAble = new(isAbleAtFirst);

    /// <summary>The player can see the switch.</summary>
    public bool HasSwitch => HasToggleFeature && _isAble.Value;

    public bool IsSwitchedOn => _toggle.Value;

    /// <summary>The player can switch the manager on and off.</summary>
    public virtual bool HasToggleFeature => true;

    /// <summary>Whether the player has switched the manager on.</summary>
    protected IBool Toggle => _toggle;

    protected IBool IsAble => _isAble;

    /// <summary>Able, and switched on. Null until the manager wakes up.</summary>
    protected IBool? IsAutomatic { get; private set; }

    /// <summary>The manager's level from which on it is possible in this factory.</summary>
    protected abstract int RequiredLevel { get; }

    protected virtual bool DefaultToggle => true;

    public void ToggleAuto(bool? value = null) => _toggle.SetValue(value ?? !_toggle.Value);

    public void Migrate(PersistentData data) => _toggle.SetValue(data.Get(toggleKey, true));

    protected override void DoReset()
    {
        base.DoReset();
        _toggle.SetValue(DefaultToggle);
        _isAble.SetValue(isAbleAtFirst);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        IsAutomatic = new CombinedBool(Context, LogicOperator.AND, [_toggle, _isAble]);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnPrestiged, Refresh);
        Listen(Growth.ActualLevel, Refresh);
        Refresh();
    }

    protected override void DoSave(PersistentData data) => data.SetOrOmit(toggleKey, _toggle.Value, DefaultToggle);

    protected override void DoLoad(PersistentData data) => _toggle.SetValue(data.Get(toggleKey, DefaultToggle));

    private void Refresh() => _isAble.SetValue(Growth.Unlockable.IsUnlocked.Value && Growth.ActualLevel.Value >= RequiredLevel);
}
