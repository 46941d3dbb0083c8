using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

public abstract class AbstractParameter(string name, double value) : IParameter
{
    protected double value = value;
    private CallbackList<IParameter>? _changed;

    public event Action<IParameter>? Changed
    {
        add => _changed += value;
        remove => _changed -= value;
    }

    public string Name { get; set; } = name;

    public abstract double Value { get; set; }

    public virtual string Description => $"{Name} ({GetType().FullName})";

    protected void OnChanged() => _changed?.Invoke(this);
}
