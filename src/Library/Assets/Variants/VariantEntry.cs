using OstrelExtra.DataArchitecture;

namespace Pellmark.Variant;

/// <summary>A value and the name by which components ask for it.</summary>
public sealed class VariantEntry
{
    public string key = "";

    /// <summary>Its kind and the value: <c>Color Leaf</c>, <c>EngineObject @icons#coin</c>.</summary>
    public ParamBundle value = new(true);

    public object? GetValue() => value.GetValue();

    /// <summary>An object also stands for its component of that type.</summary>
    public T? GetValue<T>() => GetValue() switch
    {
        T fitting => fitting,
        Engine.SceneObject owner when owner.Get(typeof(T)) is T component => component,
        _ => default,
    };
}
