/*
 * Runs test changes on plans and on the houses that belong to them. The public methods each hand
 * one change to BlueprintAction, which chooses the plans by what is on screen, or to HouseAction,
 * which uses the same choice and passes on each plan's building. With no plan or building in view,
 * a change reaches all plans of the main world.
 */
using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>Changes the plan or the house that the player looks at, or else all of them.</summary>
public sealed class DebugPanel_HouseTools : SceneComponent
{
    public void AddPieces() => BlueprintAction(static plan => plan.CollectPieceSetLimited("test"));

    public void ResetPieces() => BlueprintAction(static plan => plan.Test_ResetPieces());

    public void ClearBlueprint() => BlueprintAction(static plan =>
    {
        plan.SetUnlock(false);
        plan.ResetLevel();
    });

    public void MaxLevel() => BlueprintAction(static plan =>
    {
        plan.SetUnlock(true);
        plan.SetLevel(plan.MaxLevel);
    });

    /// <summary>Enough for the next level.</summary>
    public void FullXP() => HouseAction(static house => house.AddXP(house.Price - house.XP));

    public void ResetXP() => HouseAction(static house => house.SpendXP(house.XP));

    public void ResetHouse() => HouseAction(static house => house.Test_ResetAll());

    public void UnlockHouse() => HouseAction(static house => house.Unlock(true));

    public void UnlockHouseManager() => HouseAction(static house =>
    {
        // Leaves a supervisor who is already hired alone, so that a higher level doesn't drop to
        // 1.
        if (house.Supervisor is { IsHired: false } keeper) keeper.GrowthModule.DebugSetLevel(1);
    });

    /// <summary>Lets the house be full in a second.</summary>
    public void CollectNow() => HouseAction(static house => house.SetCollectIn(1));

    public void MaxLevelHouse() => HouseAction(static house =>
    {
        house.Unlock(true);
        house.SetLevel(house.MaxLevel);
    });

    private static void BlueprintAction(Action<Blueprint> change)
    {
        // The first match decides. A plan popup on top wins even if it holds no plan, and then
        // nothing changes. Next comes the sheet of a building that has a plan, and last all plans
        // of World.Main, or none without a world.
        IReadOnlyList<Blueprint> targets =
            PopupController.Top is BlueprintPopup popup ? [.. popup.View?.Data is { } plan ? [plan] : Array.Empty<Blueprint>()]
            : SheetController.Instance?.CurrentSheet?.Data is VillageBuildingSheetData { Building.Blueprint: { } built } ? [built]
            : World.Main?.ConstructionManager?.Blueprints.Blueprints ?? [];
        foreach (Blueprint target in targets) change(target);
    }

    private static void HouseAction(Action<VillageBuilding> change) => BlueprintAction(plan =>
    {
        // Plans without a building are passed over.
        if (plan.VillageBuilding is { } house) change(house);
    });
}
