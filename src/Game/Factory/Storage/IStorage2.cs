using Brackwen.PackageFeature;

namespace Brackwen.StorageFeature;

/// <summary>A place where packages wait.</summary>
public interface IStorage2
{
    IReadOnlyList<IPackage2> Packages { get; }
}
