using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.FactoryZoneFeature;

/// <summary>A part of the factory that is put together from layers.</summary>
public interface IFactoryStructure
{
    CallbackList<IFactoryStructure> OnLayerListChanged { get; set; }
    IReadOnlyList<IFactoryStructureLayer> Layers { get; }
}

public interface IFactoryStructureLayer
{
    AssetContent StructureData { get; }
    ISupplySelector<View> StructureView { get; }
}

public sealed record FactoryStructureLayer(AssetContent StructureData, ISupplySelector<View> StructureView) : IFactoryStructureLayer;
