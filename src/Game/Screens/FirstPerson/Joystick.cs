using Engine;

/// <summary>A stick to walk with: the finger tilts it, and so do the arrow keys or W, A, S and D.</summary>
public sealed class Joystick : SceneComponent, IPointerDown, IDrag, IPointerUp
{
    [Needed] public UiRect knob = null!;

    /// <summary>How far the knob goes.</summary>
    public float reach = 90;

    /// <summary>In each frame while it is tilted: to the right and ahead, 1 at most.</summary>
    public DesignerEvent<Vector2>? onTilt;

    private Vector2 _finger;

    private static Vector2 Keys => new(
        Sign(Key.Right, Key.D) - Sign(Key.Left, Key.A),
        Sign(Key.Up, Key.W) - Sign(Key.Down, Key.S));

    void IPointerDown.OnPointerDown(PointerEvent e) => Follow(e);

    void IDrag.OnDrag(PointerEvent e) => Follow(e);

    void IPointerUp.OnPointerUp(PointerEvent e) => _finger = default;

    protected override void OnUpdate()
    {
        Vector2 tilt = _finger + Keys;
        if (tilt.Length > 1) tilt /= tilt.Length;
        knob.AnchoredPosition = tilt * reach;
        if (tilt != default) onTilt?.Invoke(tilt);
    }

    protected override void OnDisabled() => _finger = default;

    private static float Sign(Key one, Key other) => Input.IsDown(one) || Input.IsDown(other) ? 1 : 0;

    private void Follow(PointerEvent e) => _finger = (UiRect!.PointFromScreen(e.Position) - UiRect.Rect.Center) / reach;
}
