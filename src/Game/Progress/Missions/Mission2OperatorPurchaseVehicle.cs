using Brackwen.TransportFeature;
using Varrow.Idle;

/// <summary>Asks for vehicles. Progress is shown from those that the player had at the beginning.</summary>
public sealed class Mission2OperatorPurchaseVehicle : AMission2MirroringOperator
{
    public List<Transport2Group> transport2GroupData = [];

    public override double InitialValue => GetCurrentValue();

    public override double GetCurrentValue() => transport2GroupData.Sum(CountHired);

    protected override void Listen()
    {
        foreach (Transport2Group fleet in transport2GroupData) Listen(HiredIn(fleet)?.OnChanged, UpdateValueAsTargetValue);
    }

    private static Upgradable? HiredIn(Transport2Group fleet) => fleet.ManagementModule.Config.HireCountUpgradable;

    /// <summary>A fleet that grows with another one may be complete before it. A train counts its waggons.</summary>
    private static double CountHired(Transport2Group fleet) => HiredIn(fleet)?.Value is not { } hired ? 0
        : fleet.Transporters.Count > 1 ? Math.Min(hired, fleet.Transporters.Count) : hired;
}
