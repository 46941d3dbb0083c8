namespace Engine;

/// <summary>A line through points, drawn as a band that faces the camera.</summary>
public sealed class SceneLine : SceneRenderer
{
    [field: Authored] public Vector3[] Points { get; set; } = [];
    [field: Authored] public float StartWidth { get; set; } = 0.1f;
    [field: Authored] public float EndWidth { get; set; } = 0.1f;
    [field: Authored] public Color StartColor { get; set; } = Color.White;
    [field: Authored] public Color EndColor { get; set; } = Color.White;

    /// <summary>Points count from the world's middle, not from the object.</summary>
    [field: Authored] public bool InWorld { get; set; }

    public override Box LocalBox
    {
        get
        {
            if (Points.Length == 0) return default;
            Box box = Box.Around(Points);
            return new(box.Center, box.Extents + Vector3.One * (MathF.Max(StartWidth, EndWidth) / 2));
        }
    }

    public override Box Box => InWorld ? LocalBox : base.Box;
}
