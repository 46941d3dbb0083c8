using Engine;

namespace Varrow;

/// <summary>Points at one value of a table.</summary>
public sealed class KeyedValueSelector
{
    private const float TrueAbove = 0.2f;

    /// <summary>An <see cref="IKeyedValueProvider"/>.</summary>
    [Needed] public EngineObject provider = null!;
    public string key = "";

    public IKeyedValueProvider Provider => (IKeyedValueProvider)provider;

    public object Value => Provider.Get(key);

    public string? StringValue => (string?)Value;

    public double DoubleValue => (double)Value;

    /// <summary>Towards zero.</summary>
    public int IntValue => (int)DoubleValue;

    public float FloatValue => (float)DoubleValue;

    public bool BoolValue => DoubleValue > TrueAbove;
}

/// <summary>Offers values by name.</summary>
public interface IKeyedValueProvider
{
    string[] Keys { get; }

    /// <summary>Fails for a key that it does not have.</summary>
    object Get(string key);
}
