namespace Engine;

public enum Fit
{
    /// <summary>Leaves the size alone.</summary>
    None,
    Minimum,
    Preferred,
}

/// <summary>Makes its rectangle as large as what stands on it wants to be.</summary>
public sealed class UiFitter : SceneComponent, ILayoutStep
{
    [Authored] private Fit _width;
    [Authored] private Fit _height;

    public Fit Width { get => _width; set => _width = value; }
    public Fit Height { get => _height; set => _height = value; }

    [DeclaredOnly]
    public void LayoutWidth() { }

    [DeclaredOnly]
    public void LayoutHeight() { }
}
