using Brackwen.PrestigeFeature;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.FactoryZoneFeature;

/// <summary>Names the layers of a structure for whoever shows them.</summary>
public sealed class IFactoryStructureView_SpawnDatas : View<IFactoryStructure>
{
    /// <summary>Another list after every change.</summary>
    public IReadOnlyList<SuppliedViewData> FactoryStructureSpawnData { get; private set; } = [];

    protected override void OnTeardown()
    {
        base.OnTeardown();
        FactoryStructureSpawnData = [];
    }

    protected override void Follow(IFactoryStructure data)
    {
        Listen(data.OnLayerListChanged, OnLayerListChanged);
        OnLayerListChanged(data);
    }

    private void OnLayerListChanged(IFactoryStructure structure)
    {
        FactoryStructureSpawnData =
            [.. structure.Layers.Select(static layer => new SuppliedViewData(layer.StructureData, layer.StructureView))];
        TriggerChanged_List();
    }
}

/// <summary>A part of the factory that is only seen.</summary>
public sealed class FactoryStructureMiscData : AssetContentSaveless;

/// <summary>Lets bindings ask for the factory level.</summary>
public sealed class FactoryStructureMiscView : View<FactoryStructureMiscData>
{
    public int Variant => Data?.World.PrestigeIndex ?? 0;

    public PrestigeVisualConfig? Look => Data?.World.CurrentPrestigeInfo?.PrestigeVisualConfig;
}
