using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>A value in a scene. Whoever writes it tells all who listen, also if it stays the same.</summary>
public abstract class MonoValue : SceneComponent, IEvent, IValue, IDataHolder
{
    internal static readonly string[] Labels = ["Value"];

    /// <summary>Raised after all other events of a change.</summary>
    public DesignerEvent? OnAfterValueChanged;

    /// <summary>Raised before all other events of a change.</summary>
    public event Action? OnValueChanged;

    public Action<int>? OnDataChanged { get; set; }

    public IReadOnlyList<string> DataChannelLabels => Labels;

    public void InvokeMainEvent()
    {
        OnValueChanged?.Invoke();
        this.InvokeDataChangedAll();
        InvokeValueChanged();
        OnAfterValueChanged?.Invoke();
    }

    public abstract object? GetValue();

    /// <summary>Anything of another type is passed over.</summary>
    public abstract void SetValue(object? o);

    protected abstract void InvokeValueChanged();
}

public abstract class MonoValue<T> : MonoValue, IValue<T>
{
    /// <summary>What it is at first. Later on write <see cref="Value"/>, or nobody hears of it.</summary>
    public T value = default!;

    public DesignerEvent<T>? onValue;

    public virtual T Value
    {
        get => value;
        set
        {
            this.value = value;
            InvokeMainEvent();
        }
    }

    public override object? GetValue() => Value;

    public override void SetValue(object? o)
    {
        if (o is T fitting) Value = fitting;
    }

    protected override void InvokeValueChanged() => onValue?.Invoke(Value);
}

public abstract class MonoNumber<T> : MonoValue<T>, IValuesGiver, GameFrameworkV1.INumber where T : IConvertible
{
    public Action<int>? OnGivingValueChanged { get; set; }

    public IReadOnlyList<string> GivingLabels => Labels;

    double IReactive<double>.Value => GetGivingValue(0);

    public double GetGivingValue(int index) => Value.ToDouble(null);

    protected override void InvokeValueChanged()
    {
        base.InvokeValueChanged();
        OnGivingValueChanged?.Invoke(0);
    }
}

public sealed class MonoBool : MonoNumber<bool>
{
    public void Toggle() => Value = !Value;
}

public sealed class MonoInt : MonoNumber<int>;

public class MonoFloat : MonoNumber<float>
{
    public virtual void AddFloat(float add) => Value += add;
}

public sealed class MonoDouble : MonoNumber<double>;

public sealed class MonoColor : MonoValue<Color>;

public sealed class MonoString : MonoValue<string?>;

public sealed class MonoVector2 : MonoValue<Vector2>;

public sealed class MonoVector3 : MonoValue<Vector3>;

public sealed class MonoEngineObject : MonoValue<EngineObject?>;
