using Brackwen.TransportFeature;
using Brackwen.Updating;
using Varrow;
using Varrow.Idle;

/// <summary>Counts how long vehicles are at work.</summary>
public sealed class Mission2OperatorVehicle : Mission2OperatorDefault
{
    public enum Types { KeepLogTruckWork = 0 }

    public Types type;

    public Types Type => type;

    protected override void DoResume()
    {
        base.DoResume();
        if (type == Types.KeepLogTruckWork) Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_1s), Count);
    }

    private void Count(float seconds)
    {
        if (!World.Activated || Mission.Datas.Count == 0) return;
        foreach (ITransport2Group group in World.ContentReferencing.GetForestTransportGroups())
        {
            if (!group.ManagementModule.IsAwake) continue;
            foreach (ITransporter2 truck in group.Transporters)
                if (truck.IsUnlocked.Value) IncrementValue(seconds);
        }
    }
}

/// <summary>Counts logs that trucks bring from the forest.</summary>
public sealed class Mission2Incrementor_TransportLog : Mission2Incrementor
{
    protected override void DoResume()
    {
        base.DoResume();
        Listen(UniversalActionManager.News<TransportLogAction>(), OnBrought);
    }

    private void OnBrought(TransportLogAction brought)
    {
        if (brought.World == World) Increment(brought.Amount);
    }
}

public sealed class Mission2DescriptorVehicle : AMission2TypedDescriptor<Mission2OperatorVehicle>
{
    protected override string? Describe(Mission2OperatorVehicle counted, double target) => counted.Type != Mission2OperatorVehicle.Types.KeepLogTruckWork ? null
        : Say("Mission/Keep log truck working for X", T.Words(string.Create(Localizer.Numbers, $"{target / 60:0.#}"), T._("Time/m")));
}
