using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>A number of the economy: it has a name and can be set. Many others may be made of it.</summary>
public interface IParameter : INumberWithSet
{
    new double Value { get; set; }
    string Name { get; set; }
    string Description { get; }

    void IValueWithSet<double>.SetValue(double d) => Value = d;
}

public interface IParameterContainer
{
    IReadOnlyList<string> Keys { get; }
    IParameter? Get(string key);
}

/// <summary>Common ground of all parameters. Every change climbs at once to all that are made of it.</summary>
public abstract class NamedParameter(string name) : Reactive, IParameter
{
    public string Name { get; set; } = name;

    public abstract double Value { get; set; }

    public virtual string Description => $"{Name} ({GetType().FullName})";

    /// <summary>Called when something has changed of which the value is made.</summary>
    protected virtual void OnSourceChanged() => InvokeValueChanged();

    /// <summary>Follows another number in place of the one before. Two sources may be the same.</summary>
    protected void Follow<T>(ref T? source, T? next) where T : class, INumber
    {
        source?.OnValueChanged -= OnSourceChanged;
        source = next;
        source?.OnValueChanged += OnSourceChanged;
    }
}

/// <summary>A parameter that holds its value itself.</summary>
public abstract class AbstractParameter(string name, double value) : NamedParameter(name)
{
    protected double value = value;
}

public sealed class Parameter(string name, double value) : AbstractParameter(name, value)
{
    /// <summary>Tells everyone, also when the value is the same.</summary>
    public override double Value
    {
        get => value;
        set
        {
            this.value = value;
            InvokeValueChanged();
        }
    }
}

public sealed class ConstantParameter(string name, double value) : AbstractParameter(name, value)
{
    public ConstantParameter(double value) : this("", value) { }

    /// <summary>Setting it is an error and changes nothing.</summary>
    public override double Value
    {
        get => value;
        set
        {
            Log.Error($"Cannot change value of {GetType()}");
            InvokeValueChanged();
        }
    }
}

/// <summary>Stands for another number, which can be exchanged under those who read it.</summary>
public class BridgeParameter : NamedParameter
{
    private readonly double _defaultValue;
    private INumber? _source;

    /// <param name="defaultValue">Holds while there is no source.</param>
    public BridgeParameter(string name, INumber? source, double defaultValue = 0) : base(name)
    {
        _defaultValue = defaultValue;
        Source = source;
    }

    public BridgeParameter(string name, double defaultValue) : this(name, null, defaultValue) { }

    public INumber? Source
    {
        get => _source;
        set
        {
            if (value == _source) return;
            Follow(ref _source, value);
            InvokeValueChanged();
        }
    }

    /// <summary>The parameter follows its source: setting the value does nothing.</summary>
    public override double Value { get => _source?.Value ?? _defaultValue; set { } }

    public override string Description => $"{Name} ({GetType().FullName}, source={(_source as IParameter)?.Name})";

    public void Connect(INumber? source) => Source = source;

    public void Disconnect() => Source = null;

    /// <summary>Tells nobody.</summary>
    public override void Dispose() => Follow(ref _source, null);
}

/// <summary>Lets one parameter set another while it is open.</summary>
public sealed class ParameterValve(IParameter source, IParameter target)
{
    private double _lastTargetValue;

    public IParameter Source { get; set; } = source;

    public IParameter Target { get; set; } = target;

    public void Release()
    {
        _lastTargetValue = Target.Value;
        Source.OnValueChanged -= OnSourceChanged;
        Source.OnValueChanged += OnSourceChanged;
        Target.Value = Source.Value;
    }

    /// <summary>The target gets back the value that it had before.</summary>
    public void Block() => Block(_lastTargetValue);

    public void Block(double lastDrop)
    {
        Source.OnValueChanged -= OnSourceChanged;
        Target.Value = lastDrop;
    }

    private void OnSourceChanged() => Target.Value = Source.Value;
}
