namespace Varrow;

/// <summary>A value among the preferences of this device.</summary>
/// <param name="getter">Takes the key and what to answer if nothing is stored.</param>
public sealed class PlayerPrefsValue<TData>(string key, Func<string, TData, TData> getter, Action<string, TData> setter, TData defaultValue)
    : AbstractCachedValue<TData>(() => getter(key, defaultValue), value => setter(key, value));
