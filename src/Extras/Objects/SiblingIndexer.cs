using Engine;

namespace OstrelExtra;

/// <summary>Says where among its siblings an object belongs.</summary>
public sealed class SiblingIndexer : SceneComponent
{
    public int value;

    /// <summary>Its place among the siblings that have one of these: by value, then as they stand.</summary>
    public int Index
    {
        get
        {
            IEnumerable<SceneObject> siblings =
                Object.Parent?.Transform.Children.Select(static child => child.Object) ?? Object.Scene?.Roots ?? [];
            return siblings.SelectMany(static sibling => sibling.GetAll<SiblingIndexer>())
                .OrderBy(static indexer => indexer.value).TakeWhile(indexer => indexer != this).Count();
        }
    }

    /// <summary>0 for an object without one.</summary>
    public static int GetIndex(SceneObject sceneObject) => sceneObject.Get<SiblingIndexer>()?.Index ?? 0;
}

/// <summary>Keeps the children in the order that their <see cref="SiblingIndexer"/> ask for.</summary>
public sealed class ChildrenIndexer : SceneComponent
{
    public bool indexingOnEnable = true;

    /// <summary>What counts for children that ask for nothing.</summary>
    public int nonIndexerIndex;

    private bool _isIndexing;

    protected override void OnEnabled()
    {
        if (indexingOnEnable) Sort();
    }

    protected override void OnChildrenChanged() => Sort();

    private void Sort()
    {
        // Moving a child changes the children, too.
        if (_isIndexing) return;
        _isIndexing = true;
        int index = 0;
        foreach (Transform child in Transform.Children.OrderBy(child => child.Get<SiblingIndexer>()?.value ?? nonIndexerIndex).ToArray())
            child.SiblingIndex = index++;
        _isIndexing = false;
    }
}
