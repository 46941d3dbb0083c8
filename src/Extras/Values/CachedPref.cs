using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>A value that is read from the preferences once, changed in memory and written back when told.</summary>
public abstract class CachedPref(string prefKey)
{
    public string PrefKey => prefKey;

    public bool HasKey() => Preferences.Has(prefKey);

    public abstract void Load();

    /// <summary>Writes nothing if nobody has set the value.</summary>
    public abstract void Save();
}

public abstract class CachedPref<T>(string key, T defaultValue, PrefForm<T> form) : CachedPref(key)
{
    private T _value = default!;
    private bool _alwaysSave, _valueEverSet;

    public T Value
    {
        get => _value;
        set
        {
            _value = value;
            _valueEverSet = true;
        }
    }

    public static implicit operator T(CachedPref<T> pref) => pref._value;

    /// <summary>Lets <see cref="Save"/> write the value even if nobody has set it.</summary>
    public CachedPref<T> SetAlwaysSaved(bool b)
    {
        _alwaysSave = b;
        return this;
    }

    public override void Load() => _value = form.Get(PrefKey, defaultValue);

    public override void Save()
    {
        if (_valueEverSet || _alwaysSave) form.Set(PrefKey, _value);
    }
}

public sealed class CachedPrefInt(string key, int def) : CachedPref<int>(key, def, PrefForms.Int);

public sealed class CachedPrefFloat(string key, float def) : CachedPref<float>(key, def, PrefForms.Float);

public sealed class CachedPrefString(string key, string? def) : CachedPref<string?>(key, def, PrefForms.Text);

public sealed class CachedPrefBool(string key, bool def) : CachedPref<bool>(key, def, PrefForms.Bool);
