using Brackwen.PackageFeature;
using GameFrameworkV1;

namespace Brackwen.StorageFeature;

public abstract class AssetPackage2Filter : AssetContentSaveless, IPackage2Filter
{
    public bool IsValid(IPackage2 package) => DoGetIsValid(package);

    protected abstract bool DoGetIsValid(IPackage2 package);
}
