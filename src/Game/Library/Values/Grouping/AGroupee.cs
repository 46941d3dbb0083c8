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
