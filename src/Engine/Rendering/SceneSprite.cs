namespace Engine;

/// <summary>A sprite that stands in the world.</summary>
public sealed class SceneSprite : SceneRenderer
{
    [field: Authored] public Sprite? Sprite { get => field.OrNull(); set => field = value; }
    [field: Authored] public Color Color { get; set; } = Color.White;

    /// <summary>In units of the world; the width follows from the sprite.</summary>
    [field: Authored] public float Height { get; set; } = 1;

    /// <summary>Turns to the camera in place of lying in its object's x and y.</summary>
    [field: Authored] public bool FacesCamera { get; set; } = true;

    public Vector2 Size => Sprite is { Size.Y: > 0 } sprite ? sprite.Size * (Height / sprite.Size.Y) : Vector2.Zero;

    public override Box LocalBox
    {
        get
        {
            Vector2 half = Size / 2;
            // It may turn to any side.
            return new(Vector3.Zero, FacesCamera ? Vector3.One * half.Length : half);
        }
    }
}
