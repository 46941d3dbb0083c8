using Engine;

namespace OstrelExtra;

/// <summary>Makes one value of those that many components hold, and tells when it changes.</summary>
public abstract class AGrouper : SceneComponent
{
    public string tag = "";

    /// <summary>Looks for members anew whenever it is enabled, not only at first.</summary>
    public bool rechildOnEnable;

    public bool triggerOnEnable = true;

    /// <summary>Follows its members also while it is switched off.</summary>
    public bool triggerWhenDisabled;

    /// <summary>Also takes members that are inactive when it looks for them.</summary>
    public bool includeDisabledChild = true;

    /// <summary>Also counts members while they are switched off.</summary>
    public bool aggregateDisabledChild;

    /// <summary>Takes only those named one by one.</summary>
    public bool skipChildren;

    /// <summary>Where it looks; here, if left out.</summary>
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
