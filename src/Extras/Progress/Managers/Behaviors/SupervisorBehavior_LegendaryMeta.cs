/*
 * Carries a selector for a header sprite as a supervisor behavior, with no logic of its own.
 */
using Engine;
using KZRA.Supports.AssetSupply;

namespace SupervisorV2;

/// <summary>The picture behind somebody legendary.</summary>
public sealed class SupervisorBehavior_LegendaryMeta : SupervisorBehavior
{
    public SupplySelector<Sprite> headerSpriteSupply = new();

    public SupplySelector<Sprite> HeaderSpriteSupply => headerSpriteSupply;
}
