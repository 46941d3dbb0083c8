using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;

namespace Brackwen.SupplySupport;

/// <summary>Says which picture stands for something.</summary>
public abstract class SupplySpriteAsset : AssetContentSaveless
{
    /// <summary>Null while there is none.</summary>
    public ISupplySelector<Sprite>? GetSpriteSuplpy() => DoGetSpriteSupply();

    protected abstract ISupplySelector<Sprite>? DoGetSpriteSupply();
}

/// <summary>Always the same one.</summary>
public sealed class SupplySpriteAsset_Direct : SupplySpriteAsset
{
    public SupplySelector<Sprite> spriteSupply = new();

    protected override ISupplySelector<Sprite> DoGetSpriteSupply() => spriteSupply;
}
