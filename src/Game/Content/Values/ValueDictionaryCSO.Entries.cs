using Engine;
using Qxv.AssetManager;
using Varrow;

public partial class ValueDictionaryCSO
{
    public abstract class Entry
    {
        public string key = "";

        public abstract object? AValue { get; }
    }

    public abstract class Entry<T> : Entry
    {
        public T? value;

        public override object? AValue => value;
    }

    public sealed class DoubleEntry : Entry<double>;

    public sealed class StringEntry : Entry<string>;

    public sealed class LocaleKeyEntry : Entry
    {
        [LocaleKey] public string localeKey = "";

        public override object AValue => localeKey;
    }

    public sealed class Vector2Entry : Entry<Vector2>;

    public sealed class Vector3Entry : Entry<Vector3>;

    public sealed class ColorEntry : Entry<Color>;

    public sealed class ObjectEntry : Entry<EngineObject>;

    public sealed class AssetEntry : Entry<AssetSelector>;
}
