/*
 * Holds one value in the field that suits its type. The constructor sorts a value into its field
 * and sets the type to match; GetValue reads the field back, under that type or another that the
 * caller names. The number kinds share num and both vector kinds share vec, so a value can be read
 * as a related kind.
 */
using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>A value of a kind that designers choose.</summary>
public sealed class ParamBundle
{
    public FieldType type;
    public EngineObject? obj;
    public Color color = Color.White;
    public string str = "";

    /// <summary>For numbers of every kind.</summary>
    public string num = "";

    public bool boo;
    public Vector3 vec;

    /// <summary>For <see cref="FieldType.None"/>: anything, from code.</summary>
    [Authored] private object? _objC;

    private ParamBundle() { }

    public ParamBundle(object? value)
    {
        type = value == null ? FieldType.None : FieldTypeExt.GetMatchingFieldType(value.GetType());
        switch (type)
        {
            case FieldType.Bool: boo = (bool)value!; break;
            // Kept as text, so reading parses it anew: 7 given as an int also reads as 7 under
            // Double, but 3.5 reads as 0 under Int, because int.TryParse rejects it.
            case FieldType.Int or FieldType.Long or FieldType.Float or FieldType.Double: num = $"{value}"; break;
            case FieldType.Color: color = (Color)value!; break;
            // The type check guards the conversion: a value matched to this kind but of another
            // class goes on to the default case instead of failing in a cast.
            case FieldType.Vector2 when value is Vector2 plane: vec = new(plane.X, plane.Y, 0); break;
            case FieldType.Vector3 when value is Vector3 place: vec = place; break;
            case FieldType.String: str = (string)value!; break;
            case FieldType.EngineObject: obj = (EngineObject)value!; break;
            // Null and kinds without a case above end here too. The type becomes None, so GetValue
            // returns the very object that was given.
            default: (type, _objC) = (FieldType.None, value); break;
        }
    }

    public object? GetValue() => GetValue(type);

    /// <summary>What is no number counts as 0.</summary>
    public object? GetValue(FieldType type) => type switch
    {
        FieldType.None => _objC,
        FieldType.Bool => boo,
        FieldType.Int => int.TryParse(num, out int number) ? number : 0,
        FieldType.Long => long.TryParse(num, out long number) ? number : 0L,
        FieldType.Float => float.TryParse(num, out float number) ? number : 0f,
        FieldType.Double => double.TryParse(num, out double number) ? number : 0d,
        FieldType.Color => color,
        FieldType.Vector2 => (Vector2)vec,
        FieldType.Vector3 => vec,
        FieldType.String => str,
        FieldType.EngineObject => obj.OrNull(),
        _ => null,
    };
}
