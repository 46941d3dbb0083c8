using KZRA.Core.CallbackLists;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>True until a certain time. The clock runs on while the game is closed.</summary>
public sealed class CooldownUntilTimeCSO : BoolCSO, IUpdatee
{
    /// <summary>Raised when the cooldown begins, ends, or gets another end.</summary>
    public CallbackList<CooldownUntilTimeCSO> OnCooldownChanged { get; set; } = new();

    private static double CurrentTime => GameplayStatics.CurrentTime;

    /// <summary>In seconds since 1970; 0 if there was none.</summary>
    [field: SavedMoment("CooldownUntilTime")] public double CooldownUntilTime { get; private set; }

    [field: Reset] public bool IsCoolingDown { get; private set; }

    public override bool Value => IsCoolingDown;

    public void SetUntilTime(double time)
    {
        CooldownUntilTime = time;
        if (!Check()) InvokeValueChanged();
    }

    public void SetUntilTimeFromNow(double seconds) => SetUntilTime(CurrentTime + seconds);

    /// <summary>Adds to a time that is over, too.</summary>
    public void AddDuration(double seconds) => SetUntilTime(CooldownUntilTime + seconds);

    /// <summary>Adds to the time that is left, or begins now.</summary>
    public void ExtendCoolingDownTime(double seconds) => SetUntilTime((IsCoolingDown ? CooldownUntilTime : CurrentTime) + seconds);

    public void ClearUntilTime() => SetUntilTime(0);

    public override void InvokeValueChanged()
    {
        OnCooldownChanged.Invoke(this);
        base.InvokeValueChanged();
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => Check();

    protected override void DoResume()
    {
        base.DoResume();
        if (IsCoolingDown) Updater.Register(this);
        EndWith(() => Updater.Unregister(this));
        Check();
    }

    /// <summary>Contents that begin before this one must not find the cooldown over.</summary>
    protected override void DoLoad(PersistentData data) => IsCoolingDown = IsBeforeEnd();

    private bool IsBeforeEnd() => CooldownUntilTime != 0 && CurrentTime < CooldownUntilTime;

    /// <summary>Whether it has begun or ended since the last time.</summary>
    private bool Check()
    {
        bool isCoolingDown = IsBeforeEnd();
        if (isCoolingDown == IsCoolingDown) return false;
        IsCoolingDown = isCoolingDown;
        if (isCoolingDown) Updater.Register(this);
        else Updater.Unregister(this);
        InvokeValueChanged();
        return true;
    }
}
