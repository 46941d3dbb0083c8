using Engine;
using Varrow.Idle;

/// <summary>Gives and opens chests of one kind, in the world where the player is.</summary>
public sealed class DebugPanel_ChestTools : SceneComponent
{
    [Needed] public DebugPanel_DropdownHelperTool dropdown = null!;

    private ChestCSO? Chest => World.Shown?.RewardManager.GetNewChest(dropdown.GetSelectedObject<ChestType>());

    /// <summary>Below 0 it takes away those that nobody has opened yet.</summary>
    public void AddChests(int count) => Chest?.AddChest(Math.Max(count, -Chest.UnqueuedCount));

    /// <summary>Opens all chests that wait, at once.</summary>
    public void OpenChest()
    {
        if (Chest is not { UnqueuedCount: > 0 } chest) return;
        List<ChestOpenResult> results = [];
        for (int i = chest.UnqueuedCount; i > 0; i--)
            if (chest.OpenChest(out ChestOpenResult? result)) results.Add(result!);
        chest.RegisterBatchOpenResult(results);
    }

    public void ClearChest() => AddChests(int.MinValue);

    protected override void OnEnabled() => dropdown.SetData<ChestType>();
}
