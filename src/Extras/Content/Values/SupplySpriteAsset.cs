using Brackwen.MachineFeatureV2;
using BrackwenTreeSystem;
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

/// <summary>Always the same picture.</summary>
public sealed class SupplySpriteAsset_Direct : SupplySpriteAsset
{
    public SupplySelector<Sprite> spriteSupply = new();

    protected override ISupplySelector<Sprite> DoGetSpriteSupply() => spriteSupply;
}

/// <summary>The picture of the machine that earns more with a kind of tree.</summary>
public sealed class SupplySpriteAsset_TreeKindMachineIcon : SupplySpriteAsset
{
    [Needed] public TreeKind treeKind = null!;

    /// <summary>Null if there is none, and until the contents have begun.</summary>
    public IMachineData_2025? Machine { get; private set; }

    protected override ISupplySelector<Sprite>? DoGetSpriteSupply() => Machine?.DisplayModule.CurrentSkin?.BigIcon is { } icon ? new AtHand(icon) : null;

    protected override void DoBegin()
    {
        base.DoBegin();
        Machine = treeKind.TreeSystem?.TreeLinkage.GetMachineRelatedToTreeKind(treeKind);
    }

    private sealed class AtHand(Sprite icon) : ISupplySelector<Sprite>
    {
        public string EntryId => "";

        public void SupplyAsync(bool allowCache, Action<Sprite?> receive) => receive(icon);

        public void WithdrawFromSupplyAsync(Action<Sprite?> receive) { }
    }
}
