using Engine;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

/// <summary>One house of the village: what it brings and helps, who lives there, and what its next level takes.</summary>
public sealed class VillageBuildingSheet : Sheet<VillageBuildingSheetData>
{
    [Needed] public View<VillageBuilding> view = null!;

    /// <summary>Where coins come out.</summary>
    [Needed] public UiRect till = null!;

    protected override VillageBuildingSheetData? Example =>
        World.Shown?.VillageManager?.Buildings.FirstOrDefault(static house => house.IsUnlocked || house.CanUnlock) is { } house ? new(house) : null;

    /// <summary>A full house pays here, too, if nobody else collects.</summary>
    public void OnBackgroundClicked()
    {
        if (Data!.Building is { WaitsForHand: true } house) VillageSlot.Collect(house, till.Position);
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        view.Setup(Data!.Building);
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        view.TearDown();
    }
}

/// <summary>The statue with all its looks.</summary>
public sealed class VillageStatueSheet : Sheet<VillageStatueSheetData>
{
    [Needed] public View<VillageStatue> statueView = null!;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        statueView.Setup(Data!.Statue);
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        statueView.TearDown();
    }
}
