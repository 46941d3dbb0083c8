using Engine;

using GameFrameworkV1;

namespace OstrelExtra.DataArchitecture;

/// <summary>A number that content writes down.</summary>
public class ValueWrapper : Reactive<double>, INumber, IEvent
{
    public double constant;

    public override double Value => constant;

    public void InvokeMainEvent() => InvokeValueChanged();

    public virtual void Setup() { }

    public virtual void CleanUp() { }
}

/// <summary>Either such a number or one that something else gives. It tells of changes between set-up and clean-up.</summary>
public abstract class ValueWrapper<T> : ValueWrapper where T : class, IValuesGiver
{
    /// <summary>Takes the constant in place of <see cref="data"/>; it also holds while there is none.</summary>
    public bool useConstant;

    public T? data;

    /// <summary>The place of the number in <see cref="data"/>.</summary>
    public int index;

    private double? _cachedDataValue;

    public override double Value => useConstant || !data.Exists() ? constant : _cachedDataValue ??= data.GetGivingValue(index);

    public override void Setup()
    {
        CleanUp();
        if (data.Exists()) data.OnGivingValueChanged += OnDataChanged;
    }

    public override void CleanUp()
    {
        _cachedDataValue = null;
        if (data.Exists()) data.OnGivingValueChanged -= OnDataChanged;
    }

    public void OnDataChanged(int i)
    {
        if (i != index) return;
        _cachedDataValue = null;
        if (!useConstant) InvokeMainEvent();
    }
}

public sealed class MonoBoolValueWrapper : ValueWrapper<MonoBool>;

public sealed class MonoIntValueWrapper : ValueWrapper<MonoInt>;

public sealed class MonoFloatValueWrapper : ValueWrapper<MonoFloat>;

public sealed class MonoDoubleValueWrapper : ValueWrapper<MonoDouble>;

public sealed class ScriptableBoolValueWrapper : ValueWrapper<ScriptableBool>;

public sealed class ScriptableIntValueWrapper : ValueWrapper<ScriptableInt>;

public sealed class ScriptableFloatValueWrapper : ValueWrapper<ScriptableFloat>;

public sealed class ScriptableDoubleValueWrapper : ValueWrapper<ScriptableDouble>;
