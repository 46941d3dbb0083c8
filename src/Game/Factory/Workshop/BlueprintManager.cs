using Engine;
using GameFrameworkV1;

/// <summary>All plans of a workshop.</summary>
[DeclaredOnly]
public sealed class BlueprintManager : AssetContent
{
    public IReadOnlyList<Blueprint> Blueprints => [];
}
