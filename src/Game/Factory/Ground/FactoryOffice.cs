using Brackwen.UnitMappingFeature;
using Engine;
using GameFrameworkV1;

namespace Varrow;

/// <summary>Where the player improves the factory as a whole. All such places share one sheet.</summary>
public sealed class FactoryOffice : SceneComponent, ISheetData, ISheetDataProvider
{
    /// <summary>The place that the camera shows meanwhile. Left out, this is one itself.</summary>
    public UnitIdSO? place;

    private object? _identifier;

    ISheetData? ISheetData.Next => null;

    ISheetData? ISheetData.Previous => null;

    IBool? ISheetData.Navigable => null;

    object? ISheetData.Identifier { get => _identifier ?? place ?? (object)this; set => _identifier = value; }

    ISheetDataProvider ISheetDataProvider.FinalProvider => this;

    ISheetData ISheetDataProvider.SheetData => this;
}

public sealed class FactoryOfficeSheet : Sheet<FactoryOffice>;
