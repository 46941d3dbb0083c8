using BrackwenTreeSystem;
using Engine;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.ForestFeature;

/// <summary>One tree: it grows, is chopped until nothing holds it, is cut, and grows again once it is replanted.</summary>
public sealed class Forest2Tree(Forest2 forest, TreeKind? treeKind) : IDataPersistent2
{
    private const string KindKey = "treeKindID", MaturityKey = "maturity", CutKey = "isCut", LossKey = "hpLoss";

    private double _hpLoss;

    /// <summary>Raised when the tree is cut, replanted, grown up or reset.</summary>
    public CallbackList<Forest2Tree> OnMajorChanged { get; set; } = new();

    /// <summary>Raised for all that <see cref="OnMajorChanged"/> tells, and also when the tree has grown a little.</summary>
    public CallbackList<Forest2Tree> OnMatureChanged { get; set; } = new();

    public CallbackList<Forest2Tree> OnChop { get; set; } = new();
    public CallbackList<Forest2Tree> OnCut { get; set; } = new();
    public CallbackList<Forest2Tree> OnRegrow { get; set; } = new();

    public Forest2 Forest => forest;

    public TreeKind? TreeKind { get; private set; } = treeKind;

    public int LogCount => TreeKind?.logCount ?? 0;

    /// <summary>How far the tree has grown, from 0 to 1.</summary>
    public float Maturity { get; private set; } = 1;

    public bool IsCut { get; private set; }

    public bool IsMatured => !IsCut && Maturity >= 1;

    /// <summary>How much damage it still takes.</summary>
    public double HP => Math.Max(0, FullHP - _hpLoss);

    private double FullHP => TreeKind?.Props.HPProp?.Value ?? 0;

    public void Chop(double damage)
    {
        _hpLoss += damage;
        OnChop.Invoke(this);
    }

    public void Cut()
    {
        (Maturity, IsCut, _hpLoss) = (0, true, FullHP);
        OnMatureChanged.Invoke(this);
        OnCut.Invoke(this);
        OnMajorChanged.Invoke(this);
    }

    public void Regrow()
    {
        (Maturity, IsCut, _hpLoss) = (0, false, 0);
        OnMatureChanged.Invoke(this);
        OnRegrow.Invoke(this);
        OnMajorChanged.Invoke(this);
    }

    public void ResetTree()
    {
        (Maturity, IsCut, _hpLoss) = (1, false, 0);
        OnMajorChanged.Invoke(this);
    }

    public void TryGrow(double deltaTime)
    {
        if (IsCut || Maturity >= 1) return;
        Maturity += (float)(1 / (TreeKind?.Props.GrowTimeProp?.Value ?? 0) * deltaTime);
        if (Maturity >= 1) Mature();
        else OnMatureChanged.Invoke(this);
    }

    public void Mature()
    {
        Maturity = 1;
        OnMatureChanged.Invoke(this);
        OnMajorChanged.Invoke(this);
    }

    void IDataPersistent2.SavePersistentData(PersistentData data)
    {
        data.Set(KindKey, TreeKind?.ID ?? "");
        data.SetOrOmit(MaturityKey, Maturity, 0);
        data.SetOrOmit(CutKey, IsCut, false);
        data.Set(LossKey, _hpLoss);
    }

    void IDataPersistent2.LoadPersistentData(PersistentData data)
    {
        TreeKind = LoadKind(data);
        Maturity = data.Get<float>(MaturityKey);
        IsCut = data.Get<bool>(CutKey);
        _hpLoss = data.Get<double>(LossKey);
    }

    /// <summary>A tree of no kind would bring no logs, so it becomes one of those that are planted now.</summary>
    private TreeKind? LoadKind(PersistentData data)
    {
        string id = data.Get(KindKey, ""), species = data.Get("species", "");
        if (forest.TreeSystem.FindStored(id, species) is { } kind) return kind;
        Log.Error($"Failed to load tree kind for Forest2Tree. treeKindID: {id} speciesID: {species}", forest);
        return forest.SelectedTreeKind;
    }
}
