using Brackwen.TimingFeature;
using Brackwen.Updating;
using Engine;
using OstrelExtra.Composition;

namespace Brackwen.OrderFeature;

/// <summary>Lets the place rest after an order, also while the game is closed.</summary>
public sealed class Order2SlotWorker_OrderCooldown : AOrder2SlotWorker
{
    /// <summary>The times of the rest by the clock of the game; all 0 while the place does not rest.</summary>
    [Needed] public AssetProgressible progressible = null!;

    /// <summary>Set from the arrival of an order until the rest after it is over.</summary>
    [Needed] public VariableBoolCSO coolingDownMarker = null!;

    /// <summary>Seconds.</summary>
    public DoubleCSO? cooldown;

    private const double UsualSeconds = 120;

    private double Seconds => cooldown?.Value ?? UsualSeconds;

    public void ForceStopCooldown()
    {
        Stop();
        coolingDownMarker.SetCurrentValue(false);
    }

    public void ForceRenewCooldown()
    {
        Start();
        coolingDownMarker.SetCurrentValue(true);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Mark();
        Listen(cooldown, OnSecondsChanged);
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_1s), Process);
    }

    protected override void OnOrderChanged() => Mark();

    protected override void Check()
    {
        if (slot.OrderingState is SlotOrderingState.PendingOrder or SlotOrderingState.ActiveOrder) Stop();
        else if (slot.OrderingState == SlotOrderingState.Dormant && progressible.TargetValue <= 0) Start();
    }

    private void Mark()
    {
        if (slot.Order != null && !coolingDownMarker.Value) coolingDownMarker.SetCurrentValue(true);
    }

    private void Start()
    {
        double now = GameplayStatics.CurrentTime;
        progressible.SetValues(now, now, now + Seconds);
        Process();
    }

    private void Stop() => progressible.SetValues(0, 0, 0);

    private void Process()
    {
        if (slot.Order != null || !coolingDownMarker.Value || progressible.TargetValue <= 0) return;
        progressible.SetCurrentValue(GameplayStatics.CurrentTime);
        if (progressible.CurrentValue >= progressible.TargetValue) ForceStopCooldown();
    }

    private void OnSecondsChanged()
    {
        if (progressible.TargetValue <= 0) return;
        progressible.SetValues(progressible.StartValue, GameplayStatics.CurrentTime, progressible.StartValue + Seconds);
        Process();
    }
}
