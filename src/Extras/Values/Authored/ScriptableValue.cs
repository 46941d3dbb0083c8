/*
 * Keeps one typed value in an asset and announces writes made through Value. SetValue passes a
 * fitting object on to the Value setter, which calls InvokeMainEvent; writing the field itself
 * raises nothing. The number types add one more event to that round and also give their value as a
 * double.
 */
using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>A value that all share who refer to it. Whoever writes it tells all who listen, also if it stays the same.</summary>
public abstract class ScriptableValue : AuthoredAsset, IEvent, IValue, IDataHolder
{
    /// <summary>Raised after all other events of a change.</summary>
    public DesignerEvent? OnAfterValueChanged;

    /// <summary>Raised before all other events of a change.</summary>
    public event Action? OnValueChanged;

    public Action<int>? OnDataChanged { get; set; }

    public IReadOnlyList<string> DataChannelLabels => MonoValue.Labels;

    public virtual void InvokeMainEvent()
    {
        OnValueChanged?.Invoke();
        this.InvokeDataChangedAll();
        OnAfterValueChanged?.Invoke();
    }

    public abstract object? GetValue();

    /// <inheritdoc cref="MonoValue.SetValue"/>
    public abstract void SetValue(object? o);
}

public abstract class ScriptableValue<T> : ScriptableValue, IValue<T>
{
    /// <inheritdoc cref="MonoValue{T}.value"/>
    public T value = default!;

    public virtual T Value
    {
        get => value;
        set
        {
            // Stored before the events go out, so a listener that reads Value gets the new one.
            this.value = value;
            InvokeMainEvent();
        }
    }

    public override object? GetValue() => Value;

    public override void SetValue(object? o)
    {
        // A null matches no type here, so SetValue(null) leaves even a string as it is; to clear
        // it, write null to Value. A boxed int does not fit a float either.
        if (o is T fitting) Value = fitting;
    }
}

public abstract class ScriptableNumber<T> : ScriptableValue<T>, IValuesGiver, GameFrameworkV1.INumber where T : IConvertible
{
    public Action<int>? OnGivingValueChanged { get; set; }

    public IReadOnlyList<string> GivingLabels => MonoValue.Labels;

    double IReactive<double>.Value => GetGivingValue(0);

    /// <summary>
    /// The index is ignored, as there is one channel. A bool gives 1 or 0.
    /// </summary>
    public double GetGivingValue(int index) => Value.ToDouble(null);

    public override void InvokeMainEvent()
    {
        base.InvokeMainEvent();
        // Comes after the whole base round, so for numbers it is later even than
        // OnAfterValueChanged.
        OnGivingValueChanged?.Invoke(0);
    }
}

public sealed class ScriptableBool : ScriptableNumber<bool>;

public sealed class ScriptableInt : ScriptableNumber<int>;

public class ScriptableFloat : ScriptableNumber<float>;

public class ScriptableDouble : ScriptableNumber<double>;

public sealed class ScriptableColor : ScriptableValue<Color>;

public sealed class ScriptableString : ScriptableValue<string?>;

public sealed class ScriptableVector2 : ScriptableValue<Vector2>;

public sealed class ScriptableVector3 : ScriptableValue<Vector3>;

public sealed class ScriptableEngineObject : ScriptableValue<EngineObject?>;
