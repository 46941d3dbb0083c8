namespace Engine;

/// <summary>A picture to be shown in the interface, whole or a part of it. <see cref="Icon"/> is the one that is drawn from shapes.</summary>
public class Sprite : AuthoredAsset
{
    [Authored] private string _file = "";
    [Authored] private Rect _area;
    [Authored] private Vector4 _border;
    [Authored] private float _pixelsPerUnit = 1;

    private Picture? _picture;

    public Sprite() { }

    public Sprite(Picture picture) => _picture = picture;

    /// <summary>The picture file in the content folder.</summary>
    public string File { get => _file; set => _file = value; }

    /// <summary>The part of the picture that shows, in pixels from its lower left corner; without a size all of it.</summary>
    public Rect Area { get => _area; set => _area = value; }

    /// <summary>Left, bottom, right, top: pixels that keep their size while what lies between them stretches.</summary>
    public Vector4 Border { get => _border; set => _border = value; }

    public float PixelsPerUnit { get => _pixelsPerUnit; set => _pixelsPerUnit = value; }

    /// <summary>The pixels; null for a vector drawing or a file that can't be read.</summary>
    public virtual Picture? Picture => _picture ??= Picture.Load(File);

    /// <summary>The size at which it was made, in units of the interface.</summary>
    public virtual Vector2 Size => (Area.Width > 0 ? Area.Size : Picture?.Size ?? Vector2.Zero) / PixelsPerUnit;
}
