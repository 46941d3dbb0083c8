using Engine;
using GameFrameworkV1;
using IAAConfig;
using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace Varrow.Idle;

/// <summary>A boost that ends: for some time its activator acts on the economy. The time runs on while the game is closed.</summary>
public class PowerUp : AssetContent, IParameterContainer, IIntervalUpdatee
{
    /// <summary>How strong it is.</summary>
    public double factor;

    /// <summary>Seconds that come with every activation.</summary>
    public double duration;

    /// <summary>The most seconds that can be left; below 0 there is no limit.</summary>
    public double maxAccDuration = -1;

    [Needed] public PowerUpParameters parameters = null!;

    public Activator? activator;

    /// <summary>Lets the makers change the duration from afar.</summary>
    public IAAConfigInterceptorSO? iaaInterceptor_BaseDuration;

    public IAAConfigInterceptorSO? iaaInterceptor_BaseMaxAccDuration;

    /// <summary>Others switch the effect on and off, and keep the time too.</summary>
    public bool preventMajorMethodsCalled;

    /// <summary>What <see cref="OnChanged"/> tells: on or off, or just less time.</summary>
    public const string StateChange = "state", ProgressChange = "progress";

    private const float CheckInterval = 0.5f;

    public CallbackList<PowerUp, string> OnChanged { get; set; } = new();

    public CallbackList<PowerUp> OnActivatedChanged { get; set; } = new();

    /// <summary>The player does not want it now.</summary>
    public CallbackList OnNoThanks { get; set; } = new();

    public bool Activated { get; private set; }

    /// <summary>By the clock of <see cref="GameplayStatics"/>; 0 while it does not run.</summary>
    [field: SavedMoment("EndTime")] public double EndTime { get; private set; }

    /// <summary>In seconds.</summary>
    public double Remaining => EndTime == 0 ? 0 : Math.Max(EndTime - GameplayStatics.CurrentTime, 0);

    /// <summary>The part of the most that can be left.</summary>
    public float RemainingLerp => (float)(Remaining / FinalMaxAccDuration);

    public double FinalFactor => parameters.Factor.Value;

    public double FinalDuration => parameters.Duration.Value;

    public double FinalMaxAccDuration => parameters.MaxAccDuration.Value;

    public double DurationMinutes => FinalDuration / 60;

    public IReadOnlyList<string> Keys => parameters.Keys;

    public IParameter? Get(string key) => parameters.Get(key);

    public void Activate() => Activate(FinalDuration);

    public void Activate(double duration)
    {
        if (IsOff()) return;
        if (Activated) Logger.Error<PowerUp>("PowerUp {0} is activated", Name);
        else Run(FinalMaxAccDuration >= 0 ? Math.Min(duration, FinalMaxAccDuration) : duration);
    }

    /// <summary>Begins if it does not run.</summary>
    public void ExtendDuration(double seconds)
    {
        if (!Activated)
        {
            Activate(seconds);
            return;
        }
        if (IsOff()) return;
        // It may have run out while nobody looked.
        EndTime = Math.Max(EndTime, GameplayStatics.CurrentTime) + seconds;
        Clamp();
        OnChanged.Invoke(this, StateChange);
    }

    /// <summary>Adds the time that one video is worth.</summary>
    public void ActivateRepeatedly() => ExtendDuration(FinalDuration);

    public void Deactivate()
    {
        if (preventMajorMethodsCalled) return;
        if (!Activated)
        {
            Logger.Error<PowerUp>("PowerUp {0} is NOT activated", Name);
            return;
        }
        EndTime = 0;
        Updater.UnregisterInterval(this);
        SetActivated(false);
    }

    /// <summary>Switches the effect alone, whatever time is left.</summary>
    public void SetActivated(bool activated)
    {
        activator?.Activate(activated);
        Activated = activated;
        OnActivatedChanged.Invoke(this);
        OnChanged.Invoke(this, StateChange);
    }

    /// <summary>Leaves exactly that many seconds.</summary>
    public void EnsureRemaining(double remaining)
    {
        if (preventMajorMethodsCalled) return;
        if (Activated) EndTime = GameplayStatics.CurrentTime + remaining;
        else Activate(remaining);
    }

    public void TriggerNoThanks() => OnNoThanks.Invoke();

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry)
    {
        Clamp();
        if (Remaining <= 0) Deactivate();
        OnChanged.Invoke(this, ProgressChange);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        parameters.ExternalRequestSetup();
        parameters.BaseFactor.Value = factor;
        parameters.BaseDuration.Value = duration;
        parameters.BaseMaxAccDuration.Value = maxAccDuration;
        if (iaaInterceptor_BaseDuration != null) parameters.BaseDuration.SetIAAInterceptor(iaaInterceptor_BaseDuration);
        if (iaaInterceptor_BaseMaxAccDuration != null) parameters.BaseMaxAccDuration.SetIAAInterceptor(iaaInterceptor_BaseMaxAccDuration);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        parameters.Activate(true);
    }

    protected override void DoReset()
    {
        base.DoReset();
        if (Activated) SetActivated(false);
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        parameters.DeactivateConditionalActivators();
        parameters.ConditionalParametersActivation();
    }

    protected override void DoResume()
    {
        base.DoResume();
        // What was left goes on, whole: features that allow more time may not have begun yet.
        if (!preventMajorMethodsCalled && Remaining > 0) Run(Remaining);
    }

    protected override void DoPause()
    {
        base.DoPause();
        Updater.UnregisterInterval(this);
    }

    private void Run(double seconds)
    {
        EndTime = GameplayStatics.CurrentTime + seconds;
        Updater.RegisterInterval(this, CheckInterval);
        SetActivated(true);
    }

    private void Clamp()
    {
        if (FinalMaxAccDuration > 0) EndTime = Math.Min(EndTime, GameplayStatics.CurrentTime + FinalMaxAccDuration);
    }

    private bool IsOff()
    {
        if (preventMajorMethodsCalled)
            Logger.Error<PowerUp>("AccessInvalid this powerUp " + Name + " already marked as NoMoreResponsibleForActivating");
        return preventMajorMethodsCalled;
    }
}
