using Engine;

namespace Pellmark.Variant;

/// <summary>Gives what is below it a look of its own, such as that of another world.</summary>
public sealed class VariantOverrider : SceneComponent
{
    [Authored] private VariantConfig? _config;

    /// <summary>Count before the first one; the last of them first.</summary>
    [Authored] private List<VariantConfig> _extraConfigs = [];

    /// <summary>Where its own looks say nothing, the default one counts.</summary>
    public bool includeDefault;

    /// <summary>Where its own looks say nothing, that of the current world counts.</summary>
    public bool includeCurrent;

    public VariantConfig? MainConfig
    {
        get => _config.OrNull();
        set
        {
            if (value != _config) SetMainConfig(value);
        }
    }

    public IReadOnlyList<VariantConfig> ExtraConfigs => _extraConfigs;

    /// <summary>Sets a configuration in place of all others.</summary>
    public void SetConfig(VariantConfig? config)
    {
        _extraConfigs.Clear();
        SetMainConfig(config);
    }

    public void SetMainConfig(VariantConfig? config)
    {
        _config = config;
        TriggerChildSetters();
    }

    /// <summary>Sets the configuration that an event hands over.</summary>
    public void SetConfig_Object(object? config)
    {
        if (config.OrNull() is null or VariantConfig) SetConfig(config.OrNull() as VariantConfig);
        else Log.Error($"Setting wrong object type to {this}. Setting {config}", this);
    }

    /// <summary>Refreshes all setters below it, also those that are not active.</summary>
    public void TriggerChildSetters()
    {
        List<VariantSetter> setters = Lend<List<VariantSetter>>.Take();
        Object.GetAllInChildren(setters, includeInactive: true);
        foreach (VariantSetter setter in setters) setter.DoSet();
        Lend<List<VariantSetter>>.Return(setters);
    }

    internal VariantEntry? FindEntry(string key)
    {
        for (int i = _extraConfigs.Count - 1; i >= 0; i--)
            if (_extraConfigs[i].OrNull()?.FindEntry(key) is { } extra) return extra;
        if (MainConfig?.FindEntry(key) is { } own) return own;
        if (includeCurrent) return VariantManager.Instance?.GetEntry(key);
        return includeDefault ? VariantManager.Instance?.DefaultVariant?.FindEntry(key) : null;
    }
}
