using Engine;

namespace Varrow;

/// <summary>Popups that several controllers can show.</summary>
public sealed class PopupPrefabsContainer : AuthoredAsset
{
    [Authored] private List<Popup> _popups = [];

    public IReadOnlyList<Popup> Popups => _popups;
}
