using Engine;
using OstrelExtra.Composition;
using SpecialDelivery;
using Varrow.Idle;

/// <summary>Opens the parcels of many days at once.</summary>
public sealed class DebugPanel_SpecialDelivery : SceneComponent
{
    private static SpecialDeliveryManager? Manager => World.Shown?.Compositions.GetChild<SpecialDeliveryManager>();

    /// <summary>Counts this many more parcels as opened.</summary>
    public void ShiftOpenAmount(double amount)
    {
        for (int i = 0; i < amount; i++) Manager?.OnGiftBoxOpened(null);
    }

    /// <summary>The next day comes now.</summary>
    public void ResetBox() => Manager?.MidnightResetAction.TriggerAction();
}
