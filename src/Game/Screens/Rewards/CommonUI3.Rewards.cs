using Engine;
using Items;
using KZRA.Core.MVC;
using OstrelExtra;

public sealed partial class CommonUI3
{
    // All of these views have a group at their root.
    public View<Item>? itemView;

    /// <summary>A label on the place "amount" says how many.</summary>
    public View<ItemConfig>? itemConfigView;

    public View<BlueprintPiece>? blueprintPieceDisplayView;

    /// <param name="pos">Where it appears; at this object, if left out. The same is true of the methods below.</param>
    public Sequence SpawnHoveringItem(Vector3? pos, Item item) => SpawnHovering(item, itemView!, pos);

    public Sequence SpawnHoveringItem(Vector3? pos, ItemConfig itemConfig, int amount) =>
        SpawnHovering(itemConfig, itemConfigView!, pos,
            view => Locator.Locate(view.Object, "amount", includeInactive: true)?.Get<ILabel>()?.Text = $"x{amount}");

    public Sequence SpawnBlueprintPiece(Vector3? pos, Blueprint bp, int index) => SpawnHovering(new BlueprintPiece(bp, index), blueprintPieceDisplayView!, pos);
}
