using Engine;

namespace Varrow;

/// <summary>Popups that several controllers can show.</summary>
public sealed class PopupPrefabsContainer : AuthoredAsset
{
    /// <summary>All popups in its files belong to them too, so that a new one is a new file and nothing else.</summary>
    public string folder = "";

    [Authored] private List<Popup> _popups = [];

    private List<Popup>? _all;

    public IReadOnlyList<Popup> Popups => _all ??= Collect();

    private List<Popup> Collect()
    {
        List<Popup> all = [.. _popups];
        if (folder.Length > 0) Assets.FindAll(folder, all);
        return [.. all.Distinct()];
    }
}
