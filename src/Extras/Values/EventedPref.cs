/*
 * Gives a preference the shape of a value with listeners. Nothing is cached: each read of Value,
 * also through the implicit conversion, asks the form again and hands it the default.
 */
using Engine;
using OstrelExtra.DataArchitecture;

namespace KZRA.Core;

/// <summary>A value in the preferences. It tells of every writing, also of an equal value.</summary>
public abstract class EventedPref(string prefKey) : Reactive
{
    public string PrefKey => prefKey;

    public bool HasKey() => Preferences.Has(prefKey);
}

public abstract class EventedPref<T>(string key, T defaultValue, PrefForm<T> form) : EventedPref(key), IValue<T>
{
    public T Value
    {
        get => form.Get(PrefKey, defaultValue);
        set
        {
            // Written before the listeners are told, so one that reads Value back asks for what
            // was just stored.
            form.Set(PrefKey, value);
            InvokeValueChanged();
        }
    }

    public static implicit operator T(EventedPref<T> pref) => pref.Value;
}

public sealed class EventedPrefInt(string key, int def = 0) : EventedPref<int>(key, def, PrefForms.Int);

public sealed class EventedPrefFloat(string key, float def = 0) : EventedPref<float>(key, def, PrefForms.Float);

public sealed class EventedPrefString(string key, string? def = null) : EventedPref<string?>(key, def, PrefForms.Text);

public sealed class EventedPrefBool(string key, bool def = false) : EventedPref<bool>(key, def, PrefForms.Bool);
