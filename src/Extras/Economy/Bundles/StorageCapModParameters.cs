namespace Varrow.Idle;

/// <summary>How much storages that belong together can hold.</summary>
public sealed class StorageCapModParameters : Parameters
{
    public StorageCapModParameters()
    {
        BaseMaxCapacity = Bridge("BaseMaxCapacity");
        BaseCapacity = Bridge("BaseCapacity");
        CapacityAdd = Sum("CapacityAdd");
        MaxCapacity = Sum("MaxCapacity", BaseMaxCapacity, CapacityAdd);
        Capacity = Sum("Capacity", BaseCapacity, CapacityAdd);
    }

    public IParameter BaseMaxCapacity { get; }

    public IParameter BaseCapacity { get; }

    public IParameter CapacityAdd { get; }

    public IParameter MaxCapacity { get; }

    public IParameter Capacity { get; }
}
