/// <summary>A storage of the older kind, as it stands in the world.</summary>
public interface IStorageController
{
    IStorageData? Data { get; }

    /// <summary>What it will hold when all that wait for it have been served.</summary>
    float NetCount { get; }

    void Setup(IStorageData data);
}

/// <summary>What lies in a storage of the older kind.</summary>
public interface IStorageData
{
    /// <summary>One callback for everyone: add to it, take away from it.</summary>
    Action? OnChanged { get; set; }

    float Volume { get; }
    float VolumeCapacity { get; }
}
