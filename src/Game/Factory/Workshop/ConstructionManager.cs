using Engine;
using GameFrameworkV1;

/// <summary>The workshop of a world.</summary>
[DeclaredOnly]
public sealed class ConstructionManager : AssetContent
{
    public ConstructionModule_Order? OrderModule => null;

    public ConstructionModule_Resource? ResourceModule => null;

    public ConstructionModule_ConstructionSite? SiteModule => null;
}
