using Engine;

namespace Varrow;

/// <summary>The popups that lie on one another.</summary>
[DeclaredOnly]
public sealed class PopupContainer : SceneComponent
{
    public event Action<PopupContainer>? OnPopupsChanged { add { } remove { } }

    /// <summary>The one on top, or null.</summary>
    public Popup? Current => null;

    public int PopupCount => 0;

    public void Pop() { }

    public void DismissAllPopups() { }
}
