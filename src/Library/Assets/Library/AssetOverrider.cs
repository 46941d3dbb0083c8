using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Qxv.AssetManager;

/// <summary>Puts other assets in the place of some while it is active: snow on the roofs, lanterns in the yard.</summary>
public sealed class AssetOverrider : AuthoredAsset
{
    public List<Entry> entries = [];

    private Dictionary<string, string>? _newIds;

    public bool GetOverride(string id, [NotNullWhen(true)] out string? newId)
    {
        if (_newIds == null)
        {
            _newIds = [];
            foreach (Entry entry in entries) _newIds[entry.from.ID] = entry.to.ID;
        }
        return _newIds.TryGetValue(id, out newId);
    }

    public void Activate() => AssetManager.Instance?.RegisterOverrider(this);

    public void Deactivate() => AssetManager.Instance?.UnregisterOverrider(this);

    public sealed class Entry
    {
        public AssetSelector from = new();
        public AssetSelector to = new();
    }
}
