using Varrow.Idle;

namespace Varrow;

/// <summary>The parameters of a group of vehicles.</summary>
public sealed class VehicleParameters : Parameters
{
    public VehicleParameters()
    {
        BaseSpeed = Number("BaseSpeed", 1);
        FinalSpeed = Product("FinalSpeed", BaseSpeed);
        Capacity = Bridge("Capacity");
        MaxCapacity = Bridge("MaxCapacity");
    }

    public Parameter BaseSpeed { get; }

    public AbstractEvaluator FinalSpeed { get; }

    public BridgeParameter Capacity { get; }

    public BridgeParameter MaxCapacity { get; }
}
