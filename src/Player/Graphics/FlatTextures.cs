using Drawing;
using Engine;

namespace Player.Graphics;

/// <summary>Sprites and texts of the world in the graphics memory, as sharp as the camera shows them.</summary>
internal sealed class FlatTextures : IDisposable
{
    /// <summary>Letters and drawings are painted no higher than these parts of the screen: whoever walks through one would wait for larger ones.</summary>
    private const float HighestLetters = 0.0625f, HighestDrawing = 0.25f;

    private readonly FlatPainter _painter = new();

    /// <summary>A drawing can be shown in several sizes at once; a text has only its own.</summary>
    private readonly Dictionary<(object Thing, Vector2 Size, float PixelsPerUnit), Entry> _known = [];

    /// <summary>Pictures from files take longer than a frame: they are unpacked beside the game.</summary>
    private readonly Dictionary<Sprite, Task<FlatPicture>> _coming = [];
    private int _frame;

    private sealed record Entry(GlTexture Texture, Rect Place, (int Version, float PixelsPerUnit) Of)
    {
        public int Frame { get; set; }
    }

    /// <summary>For things without a picture.</summary>
    public GlTexture White { get; } = GlTexture.From(3, 3, [.. Enumerable.Repeat((byte)255, 36)]);

    /// <summary>For particles without a sprite.</summary>
    public GlTexture Dot { get; } = MakeDot();

    /// <summary>The picture of a text and the rectangle it fills in the label's own space.</summary>
    public (GlTexture, Rect) Get(WorldLabel label, float pixelsPerUnit)
    {
        (int, float) wanted = (label.ContentVersion, Step(MathF.Min(pixelsPerUnit, Screen.Height * HighestLetters / label.Size)));
        (object, Vector2, float) key = (label, default, 0);
        Entry entry = Find(key, wanted) ?? Keep(key, wanted, _painter.Draw(label, wanted.Item2));
        return (entry.Texture, entry.Place);
    }

    /// <param name="canWait">It may come some frames later.</param>
    public GlTexture? Get(Sprite sprite, Vector2 size, float pixelsPerUnit, bool canWait)
    {
        sprite = sprite.Shown;
        Picture? picture = sprite.Picture;
        // One texture serves a picture in all sizes, such as the many soft lights of a place.
        if (picture != null) (size, pixelsPerUnit) = (sprite.Area.Width > 0 ? sprite.Area.Size : picture.Size, 1);
        else pixelsPerUnit = MathF.Min(pixelsPerUnit, Screen.Height * HighestDrawing / size.Y);
        (int, float) wanted = (picture?.Version ?? 0, Step(pixelsPerUnit));
        (object, Vector2, float) key = (sprite, size, wanted.Item2);
        if (Find(key, wanted) is { } known) return known.Texture;
        if (!canWait || picture is not { IsPacked: true }) return Keep(key, wanted, _painter.Draw(sprite, size, wanted.Item2)).Texture;
        if (!_coming.TryGetValue(sprite, out Task<FlatPicture>? coming)) _coming[sprite] = coming = Task.Run(DrawBeside);
        if (!coming.IsCompleted) return null;
        _coming.Remove(sprite);
        return Keep(key, wanted, coming.Result).Texture;

        FlatPicture DrawBeside()
        {
            using FlatPainter painter = new();
            return painter.Draw(sprite, size, wanted.Item2);
        }
    }

    /// <summary>Lets go of what was not shown for a while.</summary>
    public void Tidy()
    {
        if (++_frame % 600 != 0) return;
        foreach (((object, Vector2, float) key, Entry entry) in _known)
        {
            if (_frame - entry.Frame < 600) continue;
            entry.Texture.Dispose();
            _known.Remove(key);
        }
    }

    /// <summary>Sizes go in steps, so that zooming does not draw a text anew in every frame.</summary>
    private static float Step(float pixelsPerUnit) =>
        MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Clamp(pixelsPerUnit, 0.01f, 1000)) * 2) / 2);

    private Entry? Find((object, Vector2, float) key, (int, float) wanted)
    {
        if (!_known.TryGetValue(key, out Entry? entry) || entry.Of != wanted) return null;
        entry.Frame = _frame;
        return entry;
    }

    private Entry Keep((object, Vector2, float) key, (int, float) of, FlatPicture picture)
    {
        if (_known.Remove(key, out Entry? old)) old.Texture.Dispose();
        return _known[key] = new(GlTexture.From(picture.Width, picture.Height, picture.Pixels), picture.Place, of) { Frame = _frame };
    }

    private static GlTexture MakeDot()
    {
        const int side = 33;
        byte[] pixels = new byte[side * side * 4];
        for (int i = 0; i < side * side; i++)
        {
            Vector2 fromMiddle = new Vector2(i % side + 0.5f, i / side + 0.5f) / (side / 2f) - Vector2.One;
            float strength = Math.Clamp((1 - fromMiddle.Length) * 3, 0, 1);
            pixels.AsSpan(i * 4, 4).Fill((byte)(strength * 255));
        }
        return GlTexture.From(side, side, pixels);
    }

    public void Dispose()
    {
        foreach (Entry entry in _known.Values) entry.Texture.Dispose();
        White.Dispose();
        Dot.Dispose();
        _painter.Dispose();
    }
}
