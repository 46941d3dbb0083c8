using System.Text.RegularExpressions;
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Holds a value that counts in a group above it.</summary>
public abstract class AGroupee : SceneComponent
{
    /// <summary>Groups can choose by it.</summary>
    public string tag = "";

    /// <summary>Whether the group hears when the component is switched on or off.</summary>
    public bool changeOnEnability = true;

    public DesignerEvent<AGroupee>? onChanged;

    private AGrouper? _agroup;

    public event Action<AGroupee>? OnChanged;

    /// <summary>The nearest one above.</summary>
    public AGrouper? AGroup => this.AutoGetParentAndCache(ref _agroup, includeInactive: true);

    public abstract object? AValue { get; }

    public void InvokeChanged()
    {
        OnChanged?.Invoke(this);
        onChanged?.Invoke(this);
    }

    /// <summary>It was destroyed, and counts no more.</summary>
    internal bool IsGone { get; private set; }

    public void AddToGroup() => AGroup?.AddChild(this);
    public void RemoveFromGroup() => AGroup?.RemoveChild(this);
    public void AddToSpecificGroup(AGrouper g) => g.AddChild(this);
    public void RemoveFromSpecificGroup(AGrouper g) => g.RemoveChild(this);

    protected override void OnEnabled()
    {
        if (changeOnEnability) InvokeChanged();
    }

    protected override void OnDisabled()
    {
        if (changeOnEnability) InvokeChanged();
    }

    protected override void OnDestroyed()
    {
        IsGone = true;
        InvokeChanged();
    }
}

public abstract class AGroupee<VType> : AGroupee
{
    public abstract VType Value { get; }

    public override object? AValue => Value;

    public void SetValue(VType val)
    {
        DoSetValue(val);
        InvokeChanged();
    }

    protected abstract void DoSetValue(VType val);
}

/// <summary>Makes one value of those that many components hold, and tells when it changes.</summary>
public abstract class AGrouper : SceneComponent
{
    public string tag = "";

    /// <summary>Looks for members anew whenever it is enabled, not only at first.</summary>
    public bool rechildOnEnable;

    public bool triggerOnEnable = true;

    /// <summary>Follows its members also while it is switched off.</summary>
    public bool triggerWhenDisabled;

    /// <summary>Takes members that are inactive when it looks for them, too.</summary>
    public bool includeDisabledChild = true;

    /// <summary>Counts members even while they are switched off.</summary>
    public bool aggregateDisabledChild;

    /// <summary>Takes only those named one by one.</summary>
    public bool skipChildren;

    /// <summary>The object below which it looks; its own, if left out.</summary>
    public Transform? childrenRoot;

    public Transform[] specificChildren = [];

    /// <summary>Takes all below the specific ones, too.</summary>
    public bool childrenInChildren;

    /// <summary>Takes only members whose tag matches.</summary>
    public string childrenTagRegex = "";

    public DesignerEvent<AGrouper>? onChanged;

    public event Action<AGrouper>? OnChanged;

    public abstract object? GenericGroupValue { get; }

    public abstract void ResetChildren();
    public abstract void AddChild(AGroupee? g);
    public abstract void RemoveChild(AGroupee? g);

    public virtual void InvokeChanged()
    {
        OnChanged?.Invoke(this);
        onChanged?.Invoke(this);
    }

    protected void InvokeChildChanged(AGroupee g)
    {
        if (IsOn || triggerWhenDisabled && this.Exists()) InvokeChanged();
    }

    protected override void OnCreated() => ResetChildren();

    protected override void OnEnabled()
    {
        if (rechildOnEnable) ResetChildren();
        if (triggerOnEnable) InvokeChanged();
    }
}

public abstract class AGrouper<VType, CType> : AGrouper where CType : AGroupee
{
    private readonly List<CType> _children = [];

    public IReadOnlyList<CType> Children => _children;

    public abstract VType GroupValue { get; }

    public override object? GenericGroupValue => GroupValue;

    /// <summary>Whether a member counts at the moment.</summary>
    protected virtual bool IsChildAggregable(CType c) => !c.IsGone && (aggregateDisabledChild || c.IsOn);

    public override void ResetChildren()
    {
        while (_children.Count > 0) RemoveChild(_children[^1]);
        foreach (CType? child in InstantChildren()) AddChild(child);
    }

    public override void AddChild(AGroupee? g)
    {
        if (g is not CType child)
        {
            Log.Error($"Mismatch Groupee-Grouper type. Trying to add {g} ({g?.GetType()}) to {this} ({GetType()}) ???", this);
            return;
        }
        if (_children.Contains(child)) return;
        _children.Add(child);
        child.OnChanged += InvokeChildChanged;
    }

    public override void RemoveChild(AGroupee? g)
    {
        if (g is CType child && _children.Remove(child)) child.OnChanged -= InvokeChildChanged;
    }

    /// <summary>All that should be members now.</summary>
    private IEnumerable<CType?> InstantChildren()
    {
        List<CType?> found = [];
        if (!skipChildren) found.AddRange((childrenRoot.OrNull() ?? Transform).Object.GetAllInChildren<CType>(includeDisabledChild));
        foreach (Transform place in specificChildren)
        {
            if (childrenInChildren) found.AddRange(place.Object.GetAllInChildren<CType>(includeDisabledChild));
            else found.Add(place.Get<CType>());
        }
        if (!string.IsNullOrWhiteSpace(childrenTagRegex))
            found.RemoveAll(child => child != null && !Regex.IsMatch(child.tag, childrenTagRegex));
        return found.Distinct();
    }
}
