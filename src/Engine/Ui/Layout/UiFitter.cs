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

    /// <summary>Whose wish counts, if not its own: such as that of what scrolls within it.</summary>
    [Authored] private UiRect? _of;

    /// <summary>It gets no higher than this one.</summary>
    [Authored] private UiRect? _within;

    public Fit Width { get => _width; set => Set(ref _width, value); }
    public Fit Height { get => _height; set => Set(ref _height, value); }
    public UiRect? Of { get => _of; set => Set(ref _of, value); }
    public UiRect? Within { get => _within; set => Set(ref _within, value); }

    public void LayoutWidth() => FitAlong(0, _width);
    public void LayoutHeight() => FitAlong(1, _height);

    private void FitAlong(int axis, Fit fit)
    {
        if (fit == Fit.None || UiRect is not { } rect) return;
        Room room = (_of.OrNull() ?? rect).WantedRoom(axis);
        float size = fit == Fit.Minimum ? room.Min : room.Preferred;
        rect.SetSize(axis, axis == 1 && _within.OrNull() is { } limit ? Math.Min(size, limit.Size.Y) : size);
    }
}
