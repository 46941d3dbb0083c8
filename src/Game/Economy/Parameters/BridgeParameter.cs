namespace Varrow.Idle;

/// <summary>Stands for another parameter, which can be exchanged under those who read it.</summary>
public class BridgeParameter : NamedParameter
{
    private readonly double _defaultValue;
    private IParameter? _source;

    /// <param name="defaultValue">Holds while there is no source.</param>
    public BridgeParameter(string name, IParameter? source, double defaultValue) : base(name)
    {
        _defaultValue = defaultValue;
        Source = source;
    }

    public BridgeParameter(string name, double defaultValue) : this(name, null, defaultValue) { }

    public IParameter? Source
    {
        get => _source;
        set
        {
            if (value == _source) return;
            Follow(ref _source, value);
            InvokeValueChanged();
        }
    }

    /// <summary>It cannot be set.</summary>
    public override double Value { get => _source?.Value ?? _defaultValue; set { } }

    public override string Description => $"{Name} ({GetType().FullName}, source={_source?.Name})";

    public void Connect(IParameter? source) => Source = source;

    public void Disconnect() => Source = null;
}
