namespace Brackwen.StorageFeature;

/// <summary>Leads to a storage, which can be exchanged.</summary>
public interface IStorage2Pointer
{
    IStorage2? Storage { get; }
}
