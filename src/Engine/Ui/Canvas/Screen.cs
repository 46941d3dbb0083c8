namespace Engine;

/// <summary>
/// The picture that the player sees, in pixels. Screen points count from its lower left corner. Without a window it is
/// as large as the design.
/// </summary>
public static class Screen
{
    private static readonly Vector2Int Design = new(1080, 1920);

    static Screen() => RunReset.Register(() =>
    {
        Size = Design;
        Resized = null;
    });

    public static Vector2Int Size { get; private set; } = Design;
    public static int Width => Size.X;
    public static int Height => Size.Y;

    /// <summary>Pixels for each unit of the interface: a portrait panel of the design's size always fits.</summary>
    public static float Scale => Math.Min((float)Width / Design.X, (float)Height / Design.Y);

    /// <summary>After the size changed; all canvases have followed it.</summary>
    public static event Action? Resized;

    /// <summary>Called by whoever owns the window. A window without room, as when minimised, changes nothing.</summary>
    public static void Resize(Vector2Int size)
    {
        if (size == Size || size.X <= 0 || size.Y <= 0) return;
        Size = size;
        Canvases.FillViews();
        Callbacks.Raise(Resized);
    }
}
