using Engine;

namespace OstrelExtra;

/// <summary>Tells how many children its object has whenever that changes.</summary>
public sealed class TransformChildChangePasser : SceneComponent
{
    public List<CountEntry> onCountEntries = [];
    public DesignerEvent<int> childCountEvent = new();

    /// <summary>Keeps silent while the object is inactive.</summary>
    public bool requireActive;

    public void TryTrigger()
    {
        if (requireActive && !Object.ActiveInScene) return;
        int children = Transform.Children.Count;
        childCountEvent.Invoke(children);
        foreach (CountEntry entry in onCountEntries)
            if (entry.compareType.IsTrue(children, entry.count)) entry.onCount.Invoke();
    }

    public void ForcePass() => childCountEvent.Invoke(Transform.Children.Count);

    protected override void OnChildrenChanged() => TryTrigger();

    /// <summary>What happens at certain numbers of children.</summary>
    public sealed class CountEntry
    {
        public ComparisonOperator compareType = ComparisonOperator.Equal;
        public int count;
        public DesignerEvent onCount = new();
    }
}

/// <summary>Tells when its object gets another parent or other children.</summary>
public sealed class TransformHierarchyChangePasser : SceneComponent
{
    public DesignerEvent<Transform> onParentChanged = new(), onChildrenChanged = new();

    protected override void OnParentChanged() => onParentChanged.Invoke(Transform);

    protected override void OnChildrenChanged() => onChildrenChanged.Invoke(Transform);
}
