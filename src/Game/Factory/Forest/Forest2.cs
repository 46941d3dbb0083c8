using Brackwen.StorageFeature;
using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace Brackwen.ForestFeature;

/// <summary>An area where trees of one kind grow. Workers fell them into its first storage and plant anew.</summary>
public sealed partial class Forest2 : AssetContent
{
    /// <summary>Open from the beginning, and again in every new factory.</summary>
    public bool preActive = true;

    /// <summary>How large it is, for the statistics.</summary>
    public float area = 1;

    [Needed] public IUnlockable unlockable = null!;

    /// <summary>What the player pays to open it.</summary>
    public SpendablesConsumerConfig_ConstantCosts unlockSpendableConfig = new();

    /// <summary>What the forest costs as one number, for display.</summary>
    public double unlockCost;

    public List<IStorage2> logStorages = [];

    /// <summary>How many trees stand in each group.</summary>
    public List<int> treeSlotCounts = [];

    /// <summary>The first kind of the world, if left out.</summary>
    public TreeKind? defaultSelectedTreeKind;

    [Needed] public TreeSystem treeSystem = null!;
    [Needed] public ForestParameters parameters = null!;
    public Forest2VisualConfig? visualConfig;

    private readonly List<Forest2TreeSlotGroup> _treeSlotGroups = [];
    private readonly List<Forest2TreeSlot> _treeSlots = [];
    private readonly List<Forest2Tree> _trees = [];
    private readonly List<Listening> _toTrees = [];

    public CallbackList<Forest2Tree> OnATreeCut { get; set; } = new();
    public CallbackList<Forest2Tree> OnATreeReplant { get; set; } = new();

    /// <summary>A tree was cut or planted, or has grown up.</summary>
    public CallbackList<Forest2Tree> OnATreeChanged { get; set; } = new();

    /// <summary>A tree has grown, if only a little, or was cut or planted.</summary>
    public CallbackList<Forest2Tree> OnMaturedChanged { get; set; } = new();

    public CallbackList<Forest2> OnTreeKindSelected { get; set; } = new();
    public CallbackList<Forest2> OnTreeListChanged { get; set; } = new();
    public CallbackList<Forest2> OnUnlockChanged { get; set; } = new();

    public Forest2Group? Group { get; internal set; }

    /// <summary>In its group.</summary>
    public int Index { get; internal set; }

    public string DisplayName => $"{T._("Forest/Forest")} {Index + 1}";

    public float Area => area;

    public IUnlockable Unlockable => unlockable;

    public ISpendablesConsumer UnlockSpendablesConsumer { get; private set; } = null!;

    public double UnlockCost => unlockCost;

    public bool IsActive => unlockable.IsUnlocked.Value;

    public ForestParameters Parameters => parameters;

    public Forest2VisualConfig? VisualConfig => visualConfig;

    public IReadOnlyList<IStorage2> LogStorages => logStorages;

    /// <summary>For all logs of a tree; if its storage never holds so many, then when that is empty.</summary>
    /// <param name="coming">Logs that will lie there too.</param>
    public bool HasRoomFor(Forest2Tree tree, int coming = 0) => logStorages.Count == 0
        || coming + tree.LogCount <= logStorages[0].GetFreeCount() || coming + logStorages[0].FilledCount == 0;

    public TreeSystem TreeSystem => treeSystem;

    public TreeKind? DefaultSelectedTreeKind => defaultSelectedTreeKind ?? treeSystem.DefaultTree;

    /// <summary>What is planted from now on.</summary>
    public TreeKind? SelectedTreeKind { get; private set; }

    public IReadOnlyList<Forest2TreeSlotGroup> TreeSlotGroups => _treeSlotGroups;

    public IReadOnlyList<Forest2TreeSlot> TreeSlots => _treeSlots;

    /// <summary>One for each place, in the same order.</summary>
    public IReadOnlyList<Forest2Tree> Trees => _trees;

    public int TotalTrees => _trees.Count;

    public int TotalMatured => Count(static tree => tree.IsMatured);

    public int TotalSapling => Count(static tree => !tree.IsCut && tree.Maturity < 1);

    /// <summary>Trees that stand stay what they are.</summary>
    public void SelectTreeKind(TreeKind kind)
    {
        SelectedTreeKind = kind;
        UpdateSelectedTreeKindParameters();
        OnTreeKindSelected.Invoke(this);
    }

    public void SetUnlockForest(bool value) => unlockable.SetUnlocked(value);

    /// <summary>Plants a tree anew. If another kind is selected, that is a new tree.</summary>
    public void Replant(int treeIndex)
    {
        Forest2Tree old = _trees[treeIndex];
        if (old.TreeKind == SelectedTreeKind)
        {
            old.Regrow();
            return;
        }
        Forest2Tree tree = MakeTree(treeIndex);
        tree.Regrow();
        _trees[treeIndex] = tree;
        TellTreeList();
    }

    private int Count(Func<Forest2Tree, bool> fits)
    {
        int count = 0;
        foreach (Forest2Tree tree in _trees)
            if (fits(tree)) count++;
        return count;
    }

    private void ResetTrees()
    {
        _trees.Clear();
        for (int i = treeSlotCounts.Sum(); i > 0; i--) _trees.Add(MakeTree(_trees.Count));
        TellTreeList();
    }

    private void TellTreeList()
    {
        foreach (Forest2TreeSlot slot in _treeSlots) slot.RefreshTree();
        OnTreeListChanged.Invoke(this);
    }

    /// <summary>Makes a tree for a place, and listens to it instead of the one that stood there before.</summary>
    private Forest2Tree MakeTree(int treeIndex)
    {
        Forest2Tree tree = new(this, SelectedTreeKind);
        if (treeIndex == _toTrees.Count) _toTrees.Add(new());
        Listening toTree = _toTrees[treeIndex];
        toTree.End();
        toTree.Begin(tree.OnMajorChanged, OnTreeMajorChanged);
        toTree.Begin(tree.OnMatureChanged, OnMaturedChanged.Invoke);
        toTree.Begin(tree.OnCut, OnTreeCut);
        toTree.Begin(tree.OnRegrow, OnTreeRegrow);
        return tree;
    }

    private void OnTreeMajorChanged(Forest2Tree tree)
    {
        if (tree.IsCut || tree.Maturity >= 1) UpdateAverageParameters();
        UpdateStages();
        OnATreeChanged.Invoke(tree);
    }

    private void OnTreeCut(Forest2Tree tree)
    {
        OnATreeCut.Invoke(tree);
        UniversalActionManager.BroadcastUniversal(ChopTreeAction.GetReusable(World));
    }

    private void OnTreeRegrow(Forest2Tree tree)
    {
        OnATreeReplant.Invoke(tree);
        UniversalActionManager.BroadcastUniversal(PlantTreeAction.GetReusable(World));
    }

    private void UpdateStages()
    {
        foreach (Forest2TreeSlotGroup group in _treeSlotGroups) group.TryUpdateStage();
    }

    private void UpdateAverageParameters()
    {
        (int count, double hp, double gold, double value) = (0, 0, 0, 0);
        foreach (Forest2Tree tree in _trees)
        {
            if (!tree.IsMatured) continue;
            count++;
            hp += Read(tree.TreeKind?.Props.HPProp);
            gold += Read(tree.TreeKind?.Props.ChopGoldProp);
            value += Read(tree.TreeKind?.Props.LogValueProp);
        }
        count = Math.Max(count, 1);
        parameters.AverageTreeHp.Value = hp / count;
        parameters.AverageChopGold.Value = gold / count;
        parameters.AverageLogValue.Value = value / count;
    }

    private void UpdateSelectedTreeKindParameters()
    {
        TreeKindProps? props = SelectedTreeKind?.Props;
        parameters.SelectedTreeKindHp.Value = Read(props?.HPProp);
        parameters.SelectedTreeKindChopGold.Value = Read(props?.ChopGoldProp);
        parameters.SelectedTreeKindLogValue.Value = Read(props?.LogValueProp);
    }

    private static double Read(PropCSO? prop) => prop?.Value ?? 0;
}
