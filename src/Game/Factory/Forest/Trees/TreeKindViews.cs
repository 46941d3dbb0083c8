using KZRA.Core.MVC;

namespace BrackwenTreeSystem;

/// <summary>Shows a kind of tree.</summary>
public abstract class ATreeKindView : View<TreeKind>;

public class TreeKindView : ATreeKindView
{
    /// <summary>Kinds that everyone has from the beginning.</summary>
    public bool IsNormal => Data?.Rarity == TreeKindRarity.Normal;
}

/// <summary>With an amount beside it, which whoever shows it sets first.</summary>
public sealed class TreeKindView_WithAmount : ATreeKindView
{
    public double Amount { get; set; }
}
