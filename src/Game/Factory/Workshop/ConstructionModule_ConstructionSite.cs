using Engine;

/// <summary>Where a workshop is being built.</summary>
[DeclaredOnly]
public sealed class ConstructionModule_ConstructionSite
{
    public bool IsSiteBuilt => false;

    public ConstructionSite? Site => null;
}
