namespace Engine;

/// <summary>A text with the layouts that were asked for.</summary>
internal sealed class TextBlock(in TextRequest request)
{
    private const int ShrinkSteps = 5;

    // A label that was made as wide as its text must not break it for a rounding error.
    private const float Tolerance = 0.05f;

    private readonly TextRequest _request = request;
    private (TextLayout Layout, float Scale) _fitted;
    private Vector2 _fittedRoom;

    /// <summary>The text in as few lines as it has itself.</summary>
    public TextLayout Natural { get; } = TextLayout.Of(request);

    /// <summary>The text within a room, and by how much it had to shrink for that.</summary>
    public (TextLayout Layout, float Scale) Fit(Vector2 room, bool wrap, float minSize)
    {
        if (_fitted.Layout == null || !_fittedRoom.Equals(room))
        {
            _fittedRoom = room;
            _fitted = wrap ? Wrapped(room, minSize) : (Natural, Shrunk(room.X, minSize));
        }
        return _fitted;
    }

    private float Shrunk(float width, float minSize) =>
        minSize > 0 && Natural.Size.X > width + Tolerance ? Math.Max(minSize / _request.Size, width / Natural.Size.X) : 1;

    private (TextLayout, float) Wrapped(Vector2 room, float minSize)
    {
        TextLayout layout = Within(room.X);
        if (minSize <= 0 || minSize >= _request.Size || Fits(layout, room, 1)) return (layout, 1);
        float fits = minSize / _request.Size, tooLarge = 1;
        for (int i = 0; i < ShrinkSteps; i++)
        {
            float scale = (fits + tooLarge) / 2;
            if (Fits(Within(room.X / scale), room, scale)) fits = scale;
            else tooLarge = scale;
        }
        return (Within(room.X / fits), fits);
    }

    /// <summary>A single line may stand out above and below: its letters are lower than it is.</summary>
    private bool Fits(TextLayout layout, Vector2 room, float scale) =>
        !layout.BreaksWords && (layout.Size.Y <= Natural.Size.Y || layout.Size.Y * scale <= room.Y + Tolerance);

    private TextLayout Within(float width) =>
        Natural.Size.X <= width + Tolerance ? Natural : TextLayout.Of(_request with { Width = width });
}
