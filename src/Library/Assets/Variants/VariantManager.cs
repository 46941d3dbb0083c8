using Engine;
using KZRA.Core.CallbackLists;

namespace Pellmark.Variant;

/// <summary>Knows how the game looks: by default, and in the world that the player sees.</summary>
public sealed class VariantManager : AuthoredAsset
{
    /// <summary>Has a value for every key.</summary>
    [Needed] public VariantConfig defaultVariant = null!;

    [RunState] private static VariantManager? _instance;

    private readonly List<VariantConfig> _overridings = [];

    /// <summary>Anything may look different now.</summary>
    [field: RunState] public static CallbackList OnVariantChanged { get; set; } = new();

    /// <summary>Null if the content has none.</summary>
    public static VariantManager? Instance =>
        _instance.Exists() ? _instance : _instance = Assets.Find<VariantManager>(nameof(VariantManager));

    public VariantConfig? DefaultVariant => defaultVariant.OrNull();

    /// <summary>What takes the place of the default look. The last one counts first.</summary>
    public IReadOnlyList<VariantConfig> Overridings => _overridings;

    /// <summary>Null if nobody has a value for the key.</summary>
    public static object? Get(string key) => Instance?.GetEntry(key)?.GetValue();

    /// <inheritdoc cref="Get"/>
    public static T? Get<T>(string key) => Instance?.GetEntry(key) is { } entry ? entry.GetValue<T>() : default;

    public VariantEntry? GetEntry(string key)
    {
        for (int i = _overridings.Count - 1; i >= 0; i--)
            if (_overridings[i].OrNull()?.FindEntry(key) is { } entry) return entry;
        return DefaultVariant?.FindEntry(key);
    }

    /// <param name="bringToTop">Brings the variant to the top even if it is on already; otherwise it keeps its place.</param>
    public void SetOverride(VariantConfig config, bool on, bool bringToTop)
    {
        Log.Info($"VariantManager: Setting variant {config} - {on} (top {bringToTop})");
        if (bringToTop || !on) _overridings.Remove(config);
        if (on && !_overridings.Contains(config)) _overridings.Add(config);
        foreach (SpriteSwap swap in config.sprites) swap.of.Replacement = null;
        foreach (SpriteSwap swap in _overridings.SelectMany(overriding => overriding.sprites)) swap.of.Replacement = swap.by;
        OnVariantChanged.Invoke();
    }
}
