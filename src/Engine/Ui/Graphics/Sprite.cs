namespace Engine;

/// <summary>
/// A picture to be shown in the interface, whole or a part of it. <see cref="Icon"/> is the one that is drawn from shapes.
/// </summary>
public class Sprite : AuthoredAsset
{
    /// <summary>
    /// Shows along the line of reading, as an arrow to the next page or somebody who points at a thing: mirrored where that runs from
    /// the right.
    /// </summary>
    public bool isDirected;

    private Picture? _picture;
    private bool _isRead;

    public Sprite() { }

    public Sprite(Picture picture) => (_picture, _isRead) = (picture, true);

    /// <summary>The picture file in the content folder.</summary>
    [field: Authored, FileName] public string File { get; set; } = "";

    /// <summary>The part of the picture that shows, in pixels from its lower left corner; without a size all of it.</summary>
    [field: Authored] public Rect Area { get; set; }

    /// <summary>Left, bottom, right, top: pixels that keep their size while what lies between them stretches.</summary>
    [field: Authored] public Vector4 Border { get; set; }

    [field: Authored] public float PixelsPerUnit { get; set; } = 1;

    /// <summary>Drawn in its place wherever it shows, while set.</summary>
    public Sprite? Replacement { get; set; }

    public Sprite Shown => Replacement.OrNull() ?? this;

    /// <summary>The pixels; null for a vector drawing or a file that can't be read.</summary>
    public virtual Picture? Picture
    {
        get
        {
            if (!_isRead) _picture = Picture.Load(File);
            _isRead = true;
            return _picture;
        }
    }

    /// <summary>In units of the interface; what the pixels make, if nothing else is said.</summary>
    [field: Authored] public Vector2 Size
    {
        get => field.X > 0 ? field : (Area.Width > 0 ? Area.Size : Picture?.Size ?? Vector2.Zero) / PixelsPerUnit;
        set => field = value;
    }
}
