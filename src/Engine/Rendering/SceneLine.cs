namespace Engine;

/// <summary>A line through points, drawn as a band that faces the camera.</summary>
public sealed class SceneLine : SceneRenderer
{
    [Authored] private Vector3[] _points = [];
    [Authored] private float _startWidth = 0.1f, _endWidth = 0.1f;
    [Authored] private Color _startColor = Color.White, _endColor = Color.White;
    [Authored] private bool _inWorld;

    public Vector3[] Points { get => _points; set => _points = value; }
    public float StartWidth { get => _startWidth; set => _startWidth = value; }
    public float EndWidth { get => _endWidth; set => _endWidth = value; }
    public Color StartColor { get => _startColor; set => _startColor = value; }
    public Color EndColor { get => _endColor; set => _endColor = value; }

    /// <summary>Points count from the world's middle, not from the object.</summary>
    public bool InWorld { get => _inWorld; set => _inWorld = value; }

    public override Box LocalBox
    {
        get
        {
            if (_points.Length == 0) return default;
            Box box = Box.Around(_points);
            return new(box.Center, box.Extents + Vector3.One * (MathF.Max(_startWidth, _endWidth) / 2));
        }
    }

    public override Box Box => _inWorld ? LocalBox : base.Box;
}
