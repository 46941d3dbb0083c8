/*
 * Reads and writes one preference under a fixed key and raises an event on each write made through
 * the object. It keeps no copy: Value asks its PrefForm every time, and the sealed classes only
 * choose the form and the default. The event belongs to the object, so a write through another one
 * with the same key is not told here.
 */
using Engine;

namespace KZRA.Core;

/// <summary>A value in the preferences that tells when someone writes it.</summary>
public abstract class EventedPref(string prefKey)
{
    public string PrefKey => prefKey;

    /// <summary>After every writing, also of an equal value.</summary>
    public event Action? OnValueChanged;

    public bool HasKey() => Preferences.Has(prefKey);

    protected void TellChanged() => OnValueChanged?.Invoke();
}

public abstract class EventedPref<T>(string key, T defaultValue, PrefForm<T> form) : EventedPref(key)
{
    public T Value
    {
        get => form.Get(PrefKey, defaultValue);
        set
        {
            form.Set(PrefKey, value);
            // Comes after the write, so that listeners who read Value do not ask too early.
            TellChanged();
        }
    }

    public static implicit operator T(EventedPref<T> pref) => pref.Value;
}

public sealed class EventedPrefInt(string key, int def = 0) : EventedPref<int>(key, def, PrefForms.Int);

public sealed class EventedPrefFloat(string key, float def = 0) : EventedPref<float>(key, def, PrefForms.Float);

public sealed class EventedPrefString(string key, string? def = null) : EventedPref<string?>(key, def, PrefForms.Text);

public sealed class EventedPrefBool(string key, bool def = false) : EventedPref<bool>(key, def, PrefForms.Bool);
