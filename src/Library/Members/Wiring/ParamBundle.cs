using System.Diagnostics.CodeAnalysis;
using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>A value of a kind that designers choose: <c>Color Leaf</c>, <c>Float 0.5</c>, <c>EngineObject @icons#coin</c>.</summary>
public sealed class ParamBundle : IFromText<ParamBundle>
{
    /// <summary>For <see cref="FieldType.EngineObject"/>, but written as a style of shapes: <c>Style popup</c>.</summary>
    private const string Style = "Style";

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
            case FieldType.Int or FieldType.Long or FieldType.Float or FieldType.Double: num = $"{value}"; break;
            case FieldType.Color: color = (Color)value!; break;
            case FieldType.Vector2 when value is Vector2 plane: vec = new(plane.X, plane.Y, 0); break;
            case FieldType.Vector3 when value is Vector3 place: vec = place; break;
            case FieldType.String: str = (string)value!; break;
            case FieldType.EngineObject: obj = (EngineObject)value!; break;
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

    static bool IFromText<ParamBundle>.TryRead(FieldText from, [MaybeNullWhen(false)] out ParamBundle value)
    {
        int end = from.Text.IndexOf(' ');
        FieldText kind = from.Part(end < 0 ? from.Text : from.Text[..end]), rest = from.Part(end < 0 ? "" : from.Text[(end + 1)..].Trim());
        value = null;
        if (kind.Text == Style)
        {
            if (rest.TryRead(out ShapeStyle? style)) value = new(style);
            return value != null;
        }
        if (!kind.TryRead(out FieldType type)) return false;
        value = type switch
        {
            FieldType.Bool => rest.TryRead(out bool flag) ? new(flag) : null,
            FieldType.Int => rest.TryRead(out int number) ? new(number) : null,
            FieldType.Long => rest.TryRead(out long number) ? new(number) : null,
            FieldType.Float => rest.TryRead(out float number) ? new(number) : null,
            FieldType.Double => rest.TryRead(out double number) ? new(number) : null,
            FieldType.Color => rest.TryRead(out Color color) ? new(color) : null,
            FieldType.Vector2 => rest.TryRead(out Vector2 vector) ? new(vector) : null,
            FieldType.Vector3 => rest.TryRead(out Vector3 vector) ? new(vector) : null,
            FieldType.String => new(rest.Text),
            FieldType.EngineObject => rest.TryFind(out EngineObject? thing) ? new(thing) : null,
            _ => null,
        };
        return value != null;
    }
}
