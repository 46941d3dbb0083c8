using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

/// <summary>Common ground of all parameters. Every change climbs at once to all that are made of it.</summary>
public abstract class NamedParameter(string name) : IParameter
{
    private CallbackList<IParameter>? _changed;

    /// <summary>The value may be another one now, or the same.</summary>
    public event Action<IParameter>? Changed
    {
        add => _changed += value;
        remove => _changed -= value;
    }

    public string Name { get; set; } = name;

    public abstract double Value { get; set; }

    public virtual string Description => $"{Name} ({GetType().FullName})";

    protected void OnChanged() => _changed?.Invoke(this);

    /// <summary>Something that the value is made of has changed.</summary>
    protected virtual void OnSourceChanged(IParameter source) => OnChanged();

    /// <summary>Follows another parameter in place of the one before.</summary>
    protected void Follow(ref IParameter? source, IParameter? next)
    {
        if (source != null) source.Changed -= OnSourceChanged;
        source = next;
        if (source != null) source.Changed += OnSourceChanged;
    }
}
