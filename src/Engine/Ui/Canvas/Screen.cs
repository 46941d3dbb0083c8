namespace Engine;

/// <summary>
/// The picture that the player sees, in pixels. Screen points count from its lower left corner. Without a window it is
/// as large as the design.
/// </summary>
public static class Screen
{
    private static readonly Vector2Int Design = new(1080, 1920);

    /// <summary>In units of the interface: what fits into a wide window, and what into a low one.</summary>
    private const float WideHeight = 1536, LowHeight = 1320;

    /// <summary>Below this letters are hard to read and buttons hard to hit.</summary>
    private const float ReadableScale = 0.4546f;

    private static Rect? _safeArea;
    private static bool _isMirrored;

    static Screen() => RunReset.Register(() =>
    {
        Size = Design;
        _safeArea = null;
        _isMirrored = false;
        Resized = null;
    });

    public static Vector2Int Size { get; private set; } = Design;
    public static int Width => Size.X;
    public static int Height => Size.Y;

    /// <summary>Where nothing of the device covers the picture. Without notches and bars that is all of it.</summary>
    public static Rect SafeArea { get => _safeArea ?? new(Vector2.Zero, new(Width, Height)); set => _safeArea = value; }

    /// <summary>Pixels for each unit of the interface. The shorter side decides; the design's width always fits.</summary>
    public static float Scale =>
        Math.Min((float)Width / Design.X, Math.Max(Height / WideHeight, Math.Min(Height / LowHeight, ReadableScale)));

    /// <summary>There is room for more beside a panel of the design's width.</summary>
    public static bool IsWide => Width >= Design.X * 1.5f * Scale;

    /// <summary>
    /// For those who read from the right: what content files put to the left stands to the right. Letters and pictures stay as they
    /// are, except for icons that show along the line.
    /// </summary>
    public static bool IsMirrored
    {
        get => _isMirrored;
        set
        {
            if (value == _isMirrored) return;
            _isMirrored = value;
            Canvases.FillViews();
            Callbacks.Raise(Resized);
        }
    }

    /// <summary>Raised after the size changed, or the side on which things stand; all canvases have followed it.</summary>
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
