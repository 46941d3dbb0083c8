using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.ForestFeature;

/// <summary>A place of a forest, which always has a tree.</summary>
public sealed class Forest2TreeSlot
{
    private readonly Forest2 _forest2;
    private readonly int _treeIndex;

    internal Forest2TreeSlot(Forest2 forest, Forest2TreeSlotGroup group, int treeIndex, int localSlotIndex)
    {
        (_forest2, _treeIndex, Group, LocalSlotIndex) = (forest, treeIndex, group, localSlotIndex);
        RefreshTree();
    }

    public CallbackList<Forest2TreeSlot> OnTreeChanged { get; set; } = new();

    public Forest2TreeSlotGroup Group { get; }

    /// <summary>Among those of its group.</summary>
    public int LocalSlotIndex { get; }

    public Forest2Tree? Tree { get; private set; }

    public void Plant() => _forest2.Replant(_treeIndex);

    public void RefreshTree()
    {
        Forest2Tree? tree = _treeIndex < _forest2.Trees.Count ? _forest2.Trees[_treeIndex] : null;
        if (tree == Tree) return;
        Tree = tree;
        OnTreeChanged.Invoke(this);
    }
}

/// <summary>Places that are felled together and planted together.</summary>
public sealed class Forest2TreeSlotGroup(int groupIndex, int treeSlotCount) : IDataPersistent2
{
    private const string StageKey = "stage";

    private readonly List<Forest2TreeSlot> _treeSlots = new(treeSlotCount);

    public int GroupIndex => groupIndex;

    public int TreeSlotCount => treeSlotCount;

    public IReadOnlyList<Forest2TreeSlot> TreeSlots => _treeSlots;

    /// <summary>Decides who may work here.</summary>
    public Forest2TreeSlotGroupStage Stage { get; private set; }

    public void SetStage(Forest2TreeSlotGroupStage stage) => Stage = stage;

    /// <summary>The stage changes when the last tree is cut, and when the last one has grown up.</summary>
    public void TryUpdateStage()
    {
        bool allMatured = true, allCut = true, anyCut = false;
        foreach (Forest2TreeSlot slot in _treeSlots)
        {
            allMatured &= slot.Tree is { IsMatured: true };
            allCut &= slot.Tree is { IsCut: true };
            anyCut |= slot.Tree is { IsCut: true };
        }
        if (allMatured) Stage = Forest2TreeSlotGroupStage.Chop;
        // What older versions saved may know no stage: nobody would ever plant there.
        else if (allCut || anyCut && Stage is not (Forest2TreeSlotGroupStage.Chop or Forest2TreeSlotGroupStage.Plant))
            Stage = Forest2TreeSlotGroupStage.Plant;
    }

    internal void Add(Forest2TreeSlot slot) => _treeSlots.Add(slot);

    void IDataPersistent2.SavePersistentData(PersistentData data) => data.Set(StageKey, Stage);

    void IDataPersistent2.LoadPersistentData(PersistentData data) => Stage = data.Get<Forest2TreeSlotGroupStage>(StageKey);
}

/// <summary>What a group of tree places is busy with. Saves hold the numbers.</summary>
[SerializationMigrated(0, "TreeSlotGroupStage")]
public enum Forest2TreeSlotGroupStage { Wait = 1, Chop = 2, Plant = 4 }
