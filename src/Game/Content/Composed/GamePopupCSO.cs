using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Knows the popups of all canvases.</summary>
[DeclaredOnly]
public sealed class GamePopupCSO : ComposedSO
{
    public event Action<GamePopupCSO>? OnGamePopupChanged { add { } remove { } }

    public static GamePopupCSO? Instance => null;

    /// <param name="priority">Lower ones lie on top.</param>
    public void RegisterPopupController(AbstractPopupController controller, int priority) { }

    public void UnregisterPopupController(AbstractPopupController controller) { }
}
