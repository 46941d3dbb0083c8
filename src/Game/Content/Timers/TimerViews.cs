using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

internal static class Countdown
{
    /// <summary>In seconds: often enough for none to be skipped.</summary>
    private const float Interval = 0.25f;

    /// <summary>Tells views to write the time anew.</summary>
    public static CallbackList Ticks => Updater.Every(Interval, realtime: true);
}

/// <summary>Shows a time, and how it passes: bindings with <c>on=time</c> read it anew all the time.</summary>
public abstract class ATimerView<T> : ValueCSOView<T> where T : ValueCSO
{
    protected override void OnSetup()
    {
        base.OnSetup();
        Listen(Countdown.Ticks, () => TriggerChanged("time"));
    }
}

/// <summary>Shows how long something still takes.</summary>
public sealed class CooldownUntilTimeCSOView : ATimerView<CooldownUntilTimeCSO>
{
    public bool IsCoolingDown => Data?.IsCoolingDown ?? false;

    public double CooldownUntilTime => Data?.CooldownUntilTime ?? 0;

    /// <summary>In seconds.</summary>
    public double CooldownRemainTime => IsCoolingDown ? Math.Max(0, CooldownUntilTime - GameplayStatics.CurrentTime) : 0;
}
