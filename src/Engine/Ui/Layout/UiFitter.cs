namespace Engine;

public enum Fit
{
    /// <summary>Leaves the size alone.</summary>
    None,
    Minimum,
    Preferred,
}

/// <summary>Makes its rectangle as large as what stands on it wants to be.</summary>
public sealed class UiFitter : LayoutPart, ILayoutStep
{
    [Authored] private Fit _width;
    [Authored] private Fit _height;

    public Fit Width { get => _width; set => Set(ref _width, value); }
    public Fit Height { get => _height; set => Set(ref _height, value); }

    public void LayoutWidth() => FitAlong(0, _width);
    public void LayoutHeight() => FitAlong(1, _height);

    private void FitAlong(int axis, Fit fit)
    {
        if (fit == Fit.None || UiRect is not { } rect) return;
        Room room = rect.WantedRoom(axis);
        rect.SetSize(axis, fit == Fit.Minimum ? room.Min : room.Preferred);
    }
}
