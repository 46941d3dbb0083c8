using Engine;

namespace Varrow;

/// <summary>Knows the popups of one canvas by their classes, and shows them.</summary>
[DeclaredOnly]
public abstract class AbstractPopupController : SceneComponent, IEscapeResponder
{
    /// <summary>Null while the controller has none beside it.</summary>
    public PopupContainer? Container => null;

    /// <param name="dismissCurrent">Closes the popup on top, if that can be closed.</param>
    /// <param name="pauseCurrent">Hides the popup on top until this one is closed.</param>
    public void Show<T>(bool animated, object? data, bool dismissCurrent, bool pauseCurrent) where T : Popup { }

    public void Show(Type type, bool animated, object? data, bool dismissCurrent, bool pauseCurrent) { }

    /// <param name="popup">Also a template.</param>
    public void Show(Popup popup, bool animated, object? data, bool dismissCurrent, bool pauseCurrent) { }

    public virtual bool HandleEscape() => false;
}
