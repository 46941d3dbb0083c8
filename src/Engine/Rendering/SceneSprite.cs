namespace Engine;

/// <summary>A sprite that stands in the world.</summary>
public sealed class SceneSprite : SceneRenderer
{
    [Authored] private Sprite? _sprite;
    [Authored] private Color _color = Color.White;
    [Authored] private float _height = 1;
    [Authored] private bool _facesCamera = true;

    public Sprite? Sprite { get => _sprite.OrNull(); set => _sprite = value; }
    public Color Color { get => _color; set => _color = value; }

    /// <summary>In units of the world; the width follows from the sprite.</summary>
    public float Height { get => _height; set => _height = value; }

    /// <summary>Otherwise it lies in its object's x and y.</summary>
    public bool FacesCamera { get => _facesCamera; set => _facesCamera = value; }

    public Vector2 Size => Sprite is { Size.Y: > 0 } sprite ? sprite.Size * (_height / sprite.Size.Y) : Vector2.Zero;

    public override Box LocalBox
    {
        get
        {
            Vector2 half = Size / 2;
            // It may turn to any side.
            return new(Vector3.Zero, _facesCamera ? Vector3.One * half.Length : half);
        }
    }
}
