using Engine;

namespace OstrelExtra;

/// <summary>A rectangle or a sprite in colours that run from one side to the other or from corner to corner.</summary>
public sealed class GradientImage : UiImage
{
    public enum Type { Gradient, Corners }

    public sealed class ConfigBase
    {
        public Type type;

        /// <summary>The colour on the side that the angle points to.</summary>
        public Color color1 = Color.White;

        /// <summary>The colour on the opposite side.</summary>
        public Color color2 = Color.White;

        /// <summary>Degrees: 0 is up, 90 to the left.</summary>
        public float angle;

        public Color colorBottomLeft = Color.White;
        public Color colorTopLeft = Color.White;
        public Color colorTopRight = Color.White;
        public Color colorBottomRight = Color.White;
    }

    // Lower left, upper left, upper right, lower right.
    private static readonly Vector2[] Corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
    private static readonly float[] CornerAngles = [135, 45, -45, -135];

    [Authored] private ConfigBase _config = new();

    public ConfigBase Config => _config;

    public Color GradientColor1 { get => _config.color1; set => SetColor1(value); }
    public Color GradientColor2 { get => _config.color2; set => SetColor2(value); }

    public void SetColor1(Color c)
    {
        _config.color1 = c;
        ShowColors();
    }

    public void SetColor2(Color c)
    {
        _config.color2 = c;
        ShowColors();
    }

    protected override void OnCreated() => ShowColors();

    protected override void OnRectSizeChanged() => ShowColors();

    private void ShowColors()
    {
        Rect rect = UiRect!.Rect;
        UiMesh mesh = OwnMesh ??= new() { Triangles = { 0, 1, 2, 2, 3, 0 } };
        mesh.Corners.Clear();
        for (int i = 0; i < Corners.Length; i++) mesh.Corners.Add(new(rect.Min + rect.Size * Corners[i], ColorAt(i), Corners[i]));
        MarkChanged();
    }

    private Color ColorAt(int corner)
    {
        if (_config.type == Type.Corners)
        {
            return corner switch
            {
                0 => _config.colorBottomLeft,
                1 => _config.colorTopLeft,
                2 => _config.colorTopRight,
                _ => _config.colorBottomRight,
            };
        }
        float nearest = 180, farthest = 0;
        foreach (float angle in CornerAngles)
        {
            nearest = MathF.Min(nearest, Turn(angle));
            farthest = MathF.Max(farthest, Turn(angle));
        }
        float part = nearest == farthest ? 0 : (Turn(CornerAngles[corner]) - nearest) / (farthest - nearest);
        return Color.Lerp(_config.color1, _config.color2, part);
    }

    /// <summary>How far a corner lies from the side of the first colour, at most 180 degrees.</summary>
    private float Turn(float cornerAngle)
    {
        float turn = cornerAngle - _config.angle;
        turn -= 360 * MathF.Floor(turn / 360);
        return MathF.Min(turn, 360 - turn);
    }
}
