using Engine;

namespace Brackwen;

/// <summary>Hands every step of a drag on, in pixels.</summary>
public sealed class UIDragHandler : SceneComponent, IDrag
{
    public DesignerEvent<Vector2>? onDrag;

    public event Action<Vector2>? OnDrag;

    void IDrag.OnDrag(PointerEvent e)
    {
        onDrag?.Invoke(e.Delta);
        OnDrag?.Invoke(e.Delta);
    }
}
