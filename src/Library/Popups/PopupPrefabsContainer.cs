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

    /// <summary>Opens the next of its files.</summary>
    /// <returns>False if all are open.</returns>
    public bool OpenNext() => _all == null && folder.Length > 0 && Assets.OpenNext(folder);

    /// <summary>Finds a popup by its class, and opens no more than its file. Null for one whose class only another file names.</summary>
    public Popup? Find(Type type)
    {
        List<Popup> found = [.. _popups];
        if (folder.Length > 0) Assets.FindAll(folder, found, type.Name);
        return found.FindLast(popup => popup.GetType() == type);
    }

    private List<Popup> Collect()
    {
        List<Popup> all = [.. _popups];
        if (folder.Length > 0) Assets.FindAll(folder, all);
        return [.. all.Distinct()];
    }
}
