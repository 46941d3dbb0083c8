/*
 * Specialises the generic reactive values for booleans, numbers and texts, so that other code can
 * ask for an IBool, INumber or IString without knowing what stands behind it. Basic values are
 * changed through SetValue, constants are handed out as shared instances, and bridges pass a
 * target to Connect when they are built. The WithSet interfaces add the writing side to the plain
 * ones.
 */
namespace GameFrameworkV1;

// The values of the running game by what they hold.

public interface IBool : IReactive<bool>;

public interface INumber : IReactive<double>;

public interface IString : IReactive<string?>;

public interface IBoolWithSet : IBool, IValueWithSet<bool>;

public interface INumberWithSet : INumber, IValueWithSet<double>;

public interface IStringWithSet : IString, IValueWithSet<string?>;

public abstract class ReactiveBool : Reactive<bool>, IBool;

public abstract class ReactiveString : Reactive<string?>, IString;

public abstract class StoredBool(bool value = false) : StoredValue<bool>(value), IBool;

public abstract class StoredNumber(double value = 0) : StoredValue<double>(value), INumber;

public class BasicBool(bool value = false) : StoredBool(value), IBoolWithSet
{
    public void SetValue(bool b) => Store(b);
}

public class BasicNumber(double value = 0) : StoredNumber(value), INumberWithSet
{
    public void SetValue(double d) => Store(d);
}

/// <summary>
/// Keeps its text itself, where the other basic values derive from a stored value, so SetValue
/// alone decides when listeners are told.
/// </summary>
public sealed class BasicString(string? value) : ReactiveString, IStringWithSet
{
    private string? _string = value;

    public override string? Value => _string;

    /// <summary>Tells everyone, also when the text is the same.</summary>
    public void SetValue(string? s)
    {
        // Stored before the announcement, so a listener that reads Value gets the new text.
        _string = s;
        InvokeValueChanged();
    }
}

public sealed class ConstantBool(bool value) : ConstantValue<bool>(value), IBool
{
    /// <summary>
    /// The constructor is public, so other instances can exist; compare what they hold, not
    /// references.
    /// </summary>
    public static readonly IBool True = new ConstantBool(true), False = new ConstantBool(false);
}

public sealed class ConstantNumber : ConstantValue<double>, INumber
{
    /// <summary>
    /// Keys are compared with Equals, so NaN finds its own entry again, which == would never do.
    /// </summary>
    private static readonly Dictionary<double, INumber> Known = [];

    private ConstantNumber(double value) : base(value) { }

    /// <summary>The constant of that value. Everybody who asks for the same one shares it.</summary>
    public static INumber Get(double value)
    {
        if (!Known.TryGetValue(value, out INumber? known)) Known[value] = known = new ConstantNumber(value);
        return known;
    }
}

public sealed class ConstantString : ConstantValue<string>, IString
{
    /// <summary>
    /// Built by the constructor and not by Get: static fields are initialised in textual order, so
    /// Known is still null at this point.
    /// </summary>
    public static readonly IString Empty = new ConstantString("");

    private static readonly Dictionary<string, IString> Known = [];

    private ConstantString(string value) : base(value) { }

    /// <summary>The constant of that text. Everybody who asks for the same one shares it.</summary>
    public static IString Get(string text)
    {
        if (!Known.TryGetValue(text, out IString? known)) Known[text] = known = new ConstantString(text);
        return known;
    }
}

public sealed class BridgeBool : BridgeValue<bool>, IBool
{
    public BridgeBool(IReactive<bool>? target = null) => Connect(target);
}

public sealed class BridgeNumber : BridgeValue<double>, INumber
{
    public BridgeNumber(IReactive<double>? target = null) => Connect(target);
}

public sealed class BridgeString : BridgeValue<string>, IString
{
    public BridgeString(IReactive<string?>? target = null) => Connect(target);

    /// <summary>Tells everyone if there was one.</summary>
    public override void Disconnect()
    {
        if (!IsConnected) return;
        base.Disconnect();
        // Comes after the base call, so listeners react once the target has been let go.
        InvokeValueChanged();
    }
}
