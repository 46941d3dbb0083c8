using Engine;
using Varrow;

namespace Pellmark.Variant;

/// <summary>Writes what the current look says into components, again whenever the look changes.</summary>
public sealed class VariantSetter : SceneComponent
{
    /// <summary>Writes the values when it is switched on, too, not only when the look changes.</summary>
    public bool setOnEnable = true;

    /// <summary>Follows the world whatever the objects above it say.</summary>
    public bool bypassOverriders;

    public List<VariantSetEntry> entries = [];

    public void DoSet()
    {
        foreach (VariantSetEntry entry in entries) entry.Set(this);
    }

    /// <summary>The nearest object above that has a look of its own with the key decides, then the world.</summary>
    public VariantEntry? GetCurrentEntry(string key)
    {
        for (SceneObject? at = bypassOverriders ? null : Object; at != null; at = at.Parent)
            if (at.Get<VariantOverrider>()?.FindEntry(key) is { } entry) return entry;
        return VariantManager.Instance?.GetEntry(key);
    }

    protected override void OnEnabled()
    {
        this.Listen(VariantManager.OnVariantChanged, DoSet);
        this.Listen(EventDispatcher.News(EventType.LanguageChanged), DoSet);
        if (setOnEnable) DoSet();
    }
}
