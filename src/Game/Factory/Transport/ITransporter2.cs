using Brackwen.StorageFeature;

namespace Brackwen.TransportFeature;

/// <summary>Something that drives packages from place to place.</summary>
public interface ITransporter2
{
    IStorage2 Storage { get; }
}
