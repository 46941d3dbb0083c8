using Brackwen.ForestWorkerFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using SmartSpawner;

namespace Brackwen.ForestFeature;

public sealed class Forest2View : View<Forest2>
{
    public IReadOnlyList<Forest2TreeSlot>? TreeSlots => Data?.TreeSlots;

    public IReadOnlyList<StorageFeature.IStorage2>? LogStorages => Data?.LogStorages;

    public StorageFeature.IStorage2? FirstLogStorage => Data?.LogStorages.FirstOrDefault();

    public Forest2VisualConfig? VisualConfig => Data?.VisualConfig;

    public IBool IsForestUnlock => Data?.Unlockable.IsUnlocked ?? ConstantBool.False;
}

/// <summary>What stands around a forest.</summary>
public sealed class Forest2VisualConfig : AssetContentSaveless
{
    public SupplySelector<View> fenceSupply = new();
}

/// <summary>Where the trees of a forest stand, by group.</summary>
public sealed class Forest2TreeSlotMapperMono : SceneComponent
{
    public List<GroupConfig> groupConfigs = [];

    /// <summary>A place in the midst of the trees.</summary>
    public Vector3 Middle => GetTreeSlotPosition(groupConfigs.Count / 2, 0);

    public Vector3 GetTreeSlotPosition(int group, int slot) => Transform.PointToWorld(groupConfigs[group].slotPositions[slot]);

    public sealed class GroupConfig
    {
        /// <summary>Relative to the mapper.</summary>
        public List<Vector3> slotPositions = [];
    }
}

/// <summary>Brings the trees that a spawner has made to their places.</summary>
public sealed class Forest2View_TreeSlotPositioner : SceneComponent, ISpawnerSpawnHandler
{
    /// <summary>The nearest one above, if left out.</summary>
    public Forest2TreeSlotMapperMono? mapperMono;

    public void AfterObjectSpawned(ISmartSpawner spawner, EngineObject instance, object? data)
    {
        if (instance is not SceneComponent view || data is not Forest2TreeSlot slot) return;
        mapperMono ??= GetInParents<Forest2TreeSlotMapperMono>() ?? throw new InvalidOperationException($"{this} knows no places for trees.");
        // Nobody sees that all trees have the same shape while each is turned another way.
        float turn = 137 * slot.LocalSlotIndex + 61 * slot.Group.GroupIndex;
        view.Transform.SetPlace(mapperMono.GetTreeSlotPosition(slot.Group.GroupIndex, slot.LocalSlotIndex), Quaternion.Euler(0, turn, 0));
    }
}

/// <summary>A place of a forest: hands on its tree whenever that is another one.</summary>
public sealed class Forest2TreeSlotView_Tree : View<Forest2TreeSlot>
{
    public Forest2Tree? Tree => Data?.Tree;

    protected override void Follow(Forest2TreeSlot data) => Listen(data.OnTreeChanged, TriggerChangedAll);
}

/// <summary>Shows workers where a tree stands.</summary>
public sealed class Forest2TreeSlotView_TreeLocator : View<Forest2TreeSlot>, IForest2TreeLocator
{
    public Forest2TreeSlot? TreeSlot => Data;

    public bool IsVisible()
    {
        List<SceneRenderer> renderers = Lend<List<SceneRenderer>>.Take();
        Object.GetAllInChildren(renderers);
        bool isVisible = renderers.Exists(static renderer => renderer.IsVisible);
        Lend<List<SceneRenderer>>.Return(renderers);
        return isVisible;
    }
}
