using Engine;
using OstrelExtra.Composition;

namespace Items;

/// <summary>What characters can wear.</summary>
[DeclaredOnly]
public sealed class ItemSystem : ComposedSO;

/// <summary>Something to wear that the player owns.</summary>
[DeclaredOnly]
public sealed class Item
{
    public string ID => "";

    public ItemConfig? Config => null;
}

/// <summary>A kind of thing to wear.</summary>
[DeclaredOnly]
public sealed class ItemConfig : AuthoredAsset;
