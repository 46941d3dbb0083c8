using Engine;
using Varrow;

[DeclaredOnly]
public sealed class QuitGamePopup : Popup
{
    public static event Action? OnBeforeQuit { add { } remove { } }
}
