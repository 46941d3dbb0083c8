using Brackwen.ForestFeature;
using Engine;

namespace Brackwen.ForestWorkerFeature;

/// <summary>Shows the trees of a forest with one model that grows. The forest keeps what has become of them.</summary>
public sealed class Forest : SceneComponent
{
    [Needed] public Forest2 data = null!;

    public IReadOnlyList<Tree> Trees { get; private set; } = [];

    protected override void OnEnabled()
    {
        Trees = Object.GetAllInChildren<Tree>();
        this.Listen(data.OnTreeListChanged, ShowTrees);
        ShowTrees();
    }

    private void ShowTrees()
    {
        foreach ((Tree tree, Forest2Tree state) in Trees.Zip(data.Trees)) tree.Setup(state);
    }
}

/// <summary>A tree of the older forest. It is felled, planted again, and grows.</summary>
public sealed class Tree : SceneComponent
{
    [Needed] public SceneObject grown = null!;
    [Needed] public SceneObject stump = null!;

    internal SceneComponent? worker;

    /// <summary>Null beyond the last tree of the forest.</summary>
    public Forest2Tree? Data { get; private set; }

    public void Setup(Forest2Tree data) => Data = data;

    protected override void OnUpdate()
    {
        if (Data == null) return;
        (grown.Active, stump.Active) = (!Data.IsCut, Data.IsCut);
        grown.Transform.LocalScale = Vector3.One * (0.2f + 0.8f * Data.Maturity);
    }
}
