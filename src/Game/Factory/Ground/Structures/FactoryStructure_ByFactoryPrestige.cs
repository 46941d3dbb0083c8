using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.FactoryZoneFeature;

/// <summary>A part of the factory that grows with its level: of each layer, the highest entry that the level has reached is seen.</summary>
public sealed class FactoryStructure_ByFactoryPrestige : AssetContentByPrestige, IFactoryStructure
{
    public List<StructureLayerConfig> layers = [];

    private readonly List<IFactoryStructureLayer> _layers = [];

    public CallbackList<IFactoryStructure> OnLayerListChanged { get; set; } = new();

    public IReadOnlyList<IFactoryStructureLayer> Layers => _layers;

    protected override void Refresh(int prestigeIndex)
    {
        _layers.Clear();
        foreach (StructureLayerConfig layer in layers)
        {
            IEnumerable<StructureEntryConfig> reached = layer.entries.Where(entry => entry.fromPrestigeIndex <= prestigeIndex);
            if (reached.MaxBy(entry => entry.fromPrestigeIndex) is { } highest)
                _layers.Add(new FactoryStructureLayer(highest.structureData, highest.structureView));
        }
        OnLayerListChanged.Invoke(this);
    }

    public sealed class StructureLayerConfig
    {
        public List<StructureEntryConfig> entries = [];
    }

    public sealed class StructureEntryConfig
    {
        /// <summary>The entry holds from this factory level on.</summary>
        public int fromPrestigeIndex;

        [Needed] public AssetContent structureData = null!;

        /// <summary>The template that shows it.</summary>
        public SupplySelector<View> structureView = new();
    }
}
