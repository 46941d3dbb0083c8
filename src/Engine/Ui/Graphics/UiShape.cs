namespace Engine;

/// <summary>
/// A rounded box with a face, a lip below it, a soft shadow, a line of light along the upper edge and a rim. What it
/// leaves open comes from its style.
/// </summary>
public sealed class UiShape : UiImage
{
    /// <summary>How far the face sinks under a finger.</summary>
    public const float PressDepth = 6;

    [Authored] private float? _radius;
    [Authored] private TwoTone? _face;
    [Authored] private Color? _lip;
    [Authored] private float? _lipHeight;
    [Authored] private Color? _shadow;
    [Authored] private float? _shadowDrop;
    [Authored] private float? _shadowBlur;
    [Authored] private Color? _shine;
    [Authored] private float? _shineWidth;
    [Authored] private TwoTone? _rim;
    [Authored] private float? _rimWidth;

    private float _sink;

    protected override bool StopsFingers => true;

    [field: Authored] public ShapeStyle? Style { get; set => Set(ref field, value); }

    private ShapeStyle Open => Style ?? Theme.Current.PlainShape;

    /// <summary>The radius of the corners; −1 makes a pill.</summary>
    public float Radius { get => _radius ?? Open.Radius; set => Set(ref _radius, value); }

    public TwoTone Face { get => _face ?? Open.Face; set => Set(ref _face, value); }

    /// <summary>The side of a raised thing, seen below its face.</summary>
    public Color Lip { get => _lip ?? Open.Lip; set => Set(ref _lip, value); }

    /// <summary>By how much the face is shorter than the shape; below zero the lip shows above it, as in a groove.</summary>
    public float LipHeight { get => _lipHeight ?? Open.LipHeight; set => Set(ref _lipHeight, value); }

    public Color Shadow { get => _shadow ?? Open.Shadow; set => Set(ref _shadow, value); }
    public float ShadowDrop { get => _shadowDrop ?? Open.ShadowDrop; set => Set(ref _shadowDrop, value); }
    public float ShadowBlur { get => _shadowBlur ?? Open.ShadowBlur; set => Set(ref _shadowBlur, value); }

    /// <summary>The line of light along the upper edge.</summary>
    public Color Shine { get => _shine ?? Open.Shine; set => Set(ref _shine, value); }

    public float ShineWidth { get => _shineWidth ?? Open.ShineWidth; set => Set(ref _shineWidth, value); }

    /// <summary>A frame within the face's edge.</summary>
    public TwoTone Rim { get => _rim ?? Open.Rim; set => Set(ref _rim, value); }

    public float RimWidth { get => _rimWidth ?? Open.RimWidth; set => Set(ref _rimWidth, value); }

    /// <summary>How far the face is pressed down now, and the children with it.</summary>
    public float Sink { get => _sink; set => Set(ref _sink, value); }
}
