using Engine;
using GameFrameworkV1;

namespace Brackwen.PrestigeFeature;

[DeclaredOnly]
public sealed class PrestigeContainer : AssetContentSaveless
{
    public IReadOnlyList<Prestige> Prestiges => [];

    public int MaxIndex => Prestiges.Count - 1;

    /// <summary>Null if the ladder is not that long.</summary>
    public Prestige? Get(int index) => null;

    /// <summary>Sets the factory's income to what the levels up to this one give.</summary>
    public void ApplyPrestigeBoost(int prestigeIndex) { }
}
