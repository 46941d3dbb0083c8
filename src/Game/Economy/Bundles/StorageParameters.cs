namespace Varrow.Idle;

/// <summary>A storage writes the first three.</summary>
public sealed class StorageParameters : Parameters
{
    public StorageParameters()
    {
        AverageLogValue = Number("AverageLogValue");
        Count = Number("Count");
        BaseCapacity = Number("BaseCapacity");
        CapacityAdd = Sum("CapacityAdd");
        Capacity = Product("Capacity", Sum("CapacityAdded", BaseCapacity, CapacityAdd));
    }

    public IParameter AverageLogValue { get; }

    public IParameter Count { get; }

    public IParameter BaseCapacity { get; }

    public IParameter CapacityAdd { get; }

    public IParameter Capacity { get; }
}
