using GameFrameworkV1;
using Varrow;

/// <summary>A house in its sheet. From there one can go on to the next open house.</summary>
public sealed class VillageBuildingSheetData(VillageBuilding building) : ISheetData
{
    public VillageBuilding Building => building;

    public ISheetData? Next => building.NextBuilding?.SheetData;

    public ISheetData? Previous => building.PrevBuilding?.SheetData;

    public IBool Navigable => building.IsUnlocked ? ConstantBool.True : ConstantBool.False;

    object? ISheetData.Identifier { get => building; set { } }
}

/// <summary>The statue in its sheet.</summary>
public sealed class VillageStatueSheetData(VillageStatue statue) : ISheetData
{
    public VillageStatue Statue => statue;

    public ISheetData? Next => null;

    public ISheetData? Previous => null;

    public IBool Navigable => ConstantBool.False;

    object? ISheetData.Identifier { get => statue; set { } }
}
