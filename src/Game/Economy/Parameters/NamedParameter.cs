namespace Varrow.Idle;

/// <summary>Common ground of all parameters. Every change climbs at once to all that are made of it.</summary>
public abstract class NamedParameter(string name) : Reactive, IParameter
{
    public string Name { get; set; } = name;

    public abstract double Value { get; set; }

    public virtual string Description => $"{Name} ({GetType().FullName})";

    /// <summary>Something that the value is made of has changed.</summary>
    protected virtual void OnSourceChanged() => InvokeValueChanged();

    /// <summary>Follows another parameter in place of the one before.</summary>
    protected void Follow(ref IParameter? source, IParameter? next)
    {
        source.Follow(OnSourceChanged, false);
        source = next;
        source.Follow(OnSourceChanged);
    }
}
