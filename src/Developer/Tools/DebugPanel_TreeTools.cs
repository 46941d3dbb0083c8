/*
 * Replanting walks the slots of all forests in the shown world and treats each by the mode chosen
 * in the dropdown, which is filled when the component is enabled. Card and level changes go
 * through ForEach instead, which picks the tree kinds by the popup on top and passes over those
 * without leveling.
 */
using Brackwen.ForestFeature;
using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>Plants forests anew, and changes cards and levels of the kinds of trees that a popup shows, or else of all in the world.</summary>
public sealed class DebugPanel_TreeTools : SceneComponent
{
    [Needed] public DebugPanel_DropdownHelperTool replantDropdown = null!;

    public enum ReplantModes
    {
        /// <summary>Cut, planted and grown up.</summary>
        Big = 0,

        /// <summary>Cut and planted, but not grown up.</summary>
        Small = 1,

        /// <summary>Planted without having been cut.</summary>
        Same = 2,
    }

    private static TreeSystem? Trees => World.Shown?.Compositions.TreeSystem;

    public void ReplantAllTrees()
    {
        ReplantModes mode = replantDropdown.GetSelectedObject<ReplantModes>();
        foreach (Forest2TreeSlot slot in Trees?.FindBeside<Forest2>().SelectMany(static forest => forest.TreeSlots) ?? [])
        {
            // The order matters: the old tree must go before planting, and slot.Tree is read again
            // afterwards so that the reset reaches the tree then in the slot.
            if (mode != ReplantModes.Same) slot.Tree?.Cut();
            slot.Plant();
            if (mode == ReplantModes.Big) slot.Tree?.ResetTree();
        }
    }

    public void ShiftCards(double amount, bool positive = true) => ForEach(leveling => leveling.ReceiveCards(positive ? amount : -amount));

    /// <summary>
    /// ReceiveCards takes a difference, not a total: to reach 10 from 7 it gets 3, and from 12 it
    /// gets -2.
    /// </summary>
    public void SetCards(double amount) => ForEach(leveling => leveling.ReceiveCards(amount - leveling.CardCount.CurrentValue));

    public void ShiftLevels(double amount, bool positive = true) =>
        ForEach(leveling => SetLevel(leveling.Level, leveling.Level.Level + (positive ? amount : -amount)));

    public void SetLevels(double amount) => ForEach(leveling => SetLevel(leveling.Level, amount));

    protected override void OnEnabled() => replantDropdown.SetData<ReplantModes>();

    /// <summary>
    /// Clamping comes before the cast, so a huge input ends at MaxLevel instead of overflowing the
    /// int. With a maximum of 50, 105 becomes 50, -3 becomes 0 and 2.9 becomes 2.
    /// </summary>
    private static void SetLevel(TreeKindLevel level, double value) => level.SetLevel((int)Math.Clamp(value, 0, level.MaxLevel));

    private static IEnumerable<TreeKind?> IterateTrees() => PopupController.Top switch
    {
        TreeKindPopup popup => [popup.TreeKind],
        ForestPopup popup => popup.Object.GetAllInChildren<TreeKindView>().Where(static view => view.IsOn).Select(static view => view.Data).Distinct(),
        _ => Trees?.TreeKinds ?? [],
    };

    private static void ForEach(Action<TreeKindLeveling> change)
    {
        // Copied first, so that a change can't upset the enumeration it came from.
        foreach (TreeKind? kind in IterateTrees().ToArray())
            if (kind?.Leveling is { } leveling) change(leveling);
    }
}
