/// <summary>What lies in a storage of the older kind.</summary>
public interface IStorageData
{
    /// <summary>One callback for everyone: add to it, take away from it.</summary>
    Action? OnChanged { get; set; }

    float Volume { get; }
    float VolumeCapacity { get; }
}
