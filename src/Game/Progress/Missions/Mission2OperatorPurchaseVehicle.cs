using Brackwen.TransportFeature;
using Varrow.Idle;

/// <summary>Asks for vehicles. Progress is shown from those that the player had at the beginning.</summary>
public sealed class Mission2OperatorPurchaseVehicle : AMission2MirroringOperator
{
    public List<Transport2Group> transport2GroupData = [];

    public override double InitialValue => GetCurrentValue();

    private IEnumerable<Upgradable> HireCounts =>
        transport2GroupData.Select(static group => group.ManagementModule.Config.HireCountUpgradable).OfType<Upgradable>();

    public override double GetCurrentValue() => HireCounts.Sum(static hired => hired.Value);

    protected override void Listen()
    {
        foreach (Upgradable hired in HireCounts) Listen(hired.OnChanged, UpdateValueAsTargetValue);
    }
}
