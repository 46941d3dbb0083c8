/// <summary>A storage of the older kind, as it stands in the world.</summary>
public interface IStorageController
{
    IStorageData? Data { get; }

    /// <summary>What it will hold when all that wait for it have been served.</summary>
    float NetCount { get; }

    void Setup(IStorageData data);
}
