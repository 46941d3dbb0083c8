using Engine;
using GameFrameworkV1;

namespace Varrow;

/// <summary>Where the player improves the factory as a whole. It has a sheet of its own.</summary>
public sealed class FactoryOffice : SceneComponent, ISheetData, ISheetDataProvider
{
    ISheetData? ISheetData.Next => null;

    ISheetData? ISheetData.Previous => null;

    IBool? ISheetData.Navigable => null;

    object? ISheetData.Identifier { get; set; }

    ISheetDataProvider ISheetDataProvider.FinalProvider => this;

    ISheetData ISheetDataProvider.SheetData => this;
}

public sealed class FactoryOfficeSheet : Sheet<FactoryOffice>;
