using KZRA.Core.MVC;

namespace Brackwen.TransportFeature;

/// <summary>Tells whether orders come in yet: before that, nobody minds if those who serve them sleep.</summary>
public sealed class ITransport2GroupView_OrderTransporterSleepDisplay : View<ITransport2Group>
{
    public bool HaveOrder { get; private set; }

    protected override void Follow(ITransport2Group data)
    {
        Listen(data.World.OrderManager.CallbackModule.OnOrderAccepted, OnOrderAccepted);
        HaveOrder = data.World.Statistics.TotalOrderAccepted > 0;
    }

    private void OnOrderAccepted()
    {
        if (HaveOrder) return;
        HaveOrder = true;
        TriggerChanged_Dynamic();
    }
}
