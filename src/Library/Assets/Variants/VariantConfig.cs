using Engine;

namespace Pellmark.Variant;

/// <summary>Colours, pictures and numbers that take the place of others while it is on.</summary>
public sealed class VariantConfig : AuthoredAsset
{
    public List<VariantEntry> entries = [];

    public List<SpriteSwap> sprites = [];

    private Dictionary<string, VariantEntry>? _entriesByKey;

    /// <summary>Null for what stays as it is.</summary>
    public VariantEntry? FindEntry(string key)
    {
        if (_entriesByKey == null)
        {
            _entriesByKey = [];
            foreach (VariantEntry entry in entries) _entriesByKey.TryAdd(entry.key, entry);
        }
        return _entriesByKey.GetValueOrDefault(key);
    }

    /// <summary>Puts it above all others, or takes it away.</summary>
    public void QuickActivate(bool on) => VariantManager.Instance?.SetOverride(this, on, bringToTop: true);
}
