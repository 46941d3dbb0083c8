using Engine;
using Qxv.AssetManager;

namespace Varrow;

/// <summary>A value of one of several kinds, kept as a text or as an asset.</summary>
public sealed class BindingData
{
    [Authored] private Kind _kind;
    [Authored] private string _text = "";
    [Authored] private EngineObject? _asset;

    // Read once from the text.
    private object? _value;

    private BindingData() { }

    public BindingData(string text) => _text = text;

    public BindingData(Kind kind, object? value)
    {
        _kind = kind;
        Value = value;
    }

    /// <summary>How the value is kept and read.</summary>
    public enum Kind
    {
        Text = 0,
        Asset = 1,
        Float = 2,
        Vector2 = 3,
        Vector3 = 4,
        Vector4 = 5,
        Color = 6,

        /// <summary>A number, where 1 stands for true.</summary>
        Bool = 7,
        Int = 8,

        /// <summary>The id of an entry in the asset library.</summary>
        AssetRef = 9,
    }

    public Kind KeptAs => _kind;

    /// <summary>The text as it is written, whatever the kind.</summary>
    public string Text => _text;

    public object? Value
    {
        get => _kind switch
        {
            Kind.Asset => _asset.OrNull(),
            Kind.AssetRef => AssetManager.Instance?.Find(_text),
            _ => _value ??= Read(),
        };
        set
        {
            _value = null;
            if (_kind == Kind.Asset) _asset = value as EngineObject;
            else if (_kind != Kind.AssetRef) _text = Write(value);
        }
    }

    private object Read() => _kind switch
    {
        Kind.Float => float.TryParse(_text, out float number) ? number : 0f,
        Kind.Int => int.TryParse(_text, out int number) ? number : 0,
        Kind.Bool => _text == "1",
        Kind.Vector2 => _text.ToVector2(),
        Kind.Vector3 => _text.ToVector3(),
        Kind.Vector4 => _text.ToVector4(),
        Kind.Color => ToColor(_text.ToVector4()),
        _ => _text,
    };

    private static Color ToColor(Vector4 parts) => new(parts.X, parts.Y, parts.Z, parts.W);

    private static string Write(object? value) => value switch
    {
        bool flag => flag ? "1" : "0",
        Vector2 vector => vector.ToSerializeString(),
        Vector3 vector => vector.ToSerializeString(),
        Vector4 vector => vector.ToSerializeString(),
        Color color => new Vector4(color.R, color.G, color.B, color.A).ToSerializeString(),
        _ => $"{value}",
    };
}
