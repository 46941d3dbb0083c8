using Engine;
using IAAConfig;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.DataArchitecture;
using Varrow;
using Varrow.Idle;

/// <summary>A reward that the player is offered now and then, and takes or turns down.</summary>
public abstract class AReward : IRedata
{
    public CallbackList<AReward> OnAvail { get; set; } = new();
    public CallbackList<AReward> OnConsume { get; set; } = new();
    public CallbackList<AReward> OnReject { get; set; } = new();

    public World? World { get; private set; }

    /// <summary>The player can take the reward now.</summary>
    public EventedBool IsAvailable { get; private set; } = new();

    /// <summary>The offer ends by itself.</summary>
    public virtual bool HasOfferCountdown => false;

    /// <summary>What is left of the time, from 1 to 0.</summary>
    public virtual float OfferCountdownFactor => 0;

    /// <summary>Puts the offer back to the beginning. Its listeners must begin anew.</summary>
    public virtual void Reset() => IsAvailable = new();

    public virtual void Wakeup(World? world) => World = world;

    public virtual void ShutDown() { }

    public virtual void ToggleAvail()
    {
        if (IsAvailable) IsAvailable.Value = false;
        else Avail();
    }

    public virtual void Avail()
    {
        IsAvailable.Value = true;
        OnAvail.Invoke(this);
    }

    public virtual void Consume()
    {
        IsAvailable.Value = false;
        OnConsume.Invoke(this);
    }

    public virtual void Reject()
    {
        IsAvailable.Value = false;
        OnReject.Invoke(this);
    }

    public virtual void RedataReset() => IsAvailable.Value = false;

    public virtual void BeforeRedata() => IsAvailable.Value = false;

    public virtual void AfterRedata() => IsAvailable.TriggerChanged();
}

/// <summary>Offers a random amount.</summary>
public sealed class IntervalReward : AReward
{
    /// <summary>Seconds until the next offer.</summary>
    public RangeFloat timeToShowRange = new(20, 40), timeToShowRangeAdFree = new(40, 80);

    public double min, max = 100;

    /// <summary>Seconds that an offer stays; 0 or less for ever.</summary>
    public float timeToHide = -1;

    public ValueCondition? availCondition;
    public IAAConfigInterceptorSO? iaaConfigInterceptor_Value;

    public bool CanAvail => availCondition?.NoneOrMeets ?? true;

    /// <summary>Drawn anew from its range each time it is read.</summary>
    public float TimeToShow => (World is { AdFree: true } ? timeToShowRangeAdFree : timeToShowRange).Rnd;

    public double RandomValue => min + (max - min) * GameRandom.Value;

    /// <summary>Drawn anew from its range each time it is read.</summary>
    public double Value => iaaConfigInterceptor_Value?.InterceptValue(RandomValue) ?? RandomValue;

    /// <summary>What the player is offered now.</summary>
    public double ValueSolid { get; set; }

    public float TimerToShow { get; set; }
    public float TimerToHide { get; set; }

    public bool ShouldHideInTime => timeToHide > 0;

    public override bool HasOfferCountdown => ShouldHideInTime;

    public override float OfferCountdownFactor => ShouldHideInTime ? TimerToHide / timeToHide : 0;

    public override void Wakeup(World? world)
    {
        base.Wakeup(world);
        ResetTimers();
        availCondition?.Setup();
    }

    public override void ShutDown() => availCondition?.TearDown();

    public override void Avail()
    {
        base.Avail();
        ResetTimers();
        ValueSolid = Value;
    }

    public void Hide() => IsAvailable.Value = false;

    private void ResetTimers() => (TimerToShow, TimerToHide) = (TimeToShow, timeToHide);
}
