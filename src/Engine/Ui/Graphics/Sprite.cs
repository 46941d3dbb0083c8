namespace Engine;

/// <summary>
/// A picture to be shown in the interface, whole or a part of it. <see cref="Icon"/> is the one that is drawn from shapes.
/// </summary>
public class Sprite : AuthoredAsset
{
    [Authored, FileName] private string _file = "";
    [Authored] private Rect _area;
    [Authored] private Vector4 _border;
    [Authored] private float _pixelsPerUnit = 1;
    [Authored] private Vector2 _size;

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
    public string File { get => _file; set => _file = value; }

    /// <summary>The part of the picture that shows, in pixels from its lower left corner; without a size all of it.</summary>
    public Rect Area { get => _area; set => _area = value; }

    /// <summary>Left, bottom, right, top: pixels that keep their size while what lies between them stretches.</summary>
    public Vector4 Border { get => _border; set => _border = value; }

    public float PixelsPerUnit { get => _pixelsPerUnit; set => _pixelsPerUnit = value; }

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
    public Vector2 Size
    {
        get => _size.X > 0 ? _size : (Area.Width > 0 ? Area.Size : Picture?.Size ?? Vector2.Zero) / PixelsPerUnit;
        set => _size = value;
    }
}
