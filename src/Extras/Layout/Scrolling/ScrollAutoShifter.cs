using Engine;

namespace OstrelExtra;

/// <summary>Turns the pages of the shifter beside it by itself, and begins again behind the last one. It waits while a player scrolls.</summary>
public sealed class ScrollAutoShifter : SceneComponent
{
    /// <summary>Seconds until it begins, also after a player has scrolled.</summary>
    public float startAutoDuration = 5;

    /// <summary>Seconds from page to page.</summary>
    public float autoInterval = 2;

    private UiScroll? _scroll;
    private float _left;

    protected override void OnEnabled()
    {
        _scroll = GetInParents<UiScroll>();
        _left = startAutoDuration;
    }

    protected override void OnUpdate()
    {
        if (_scroll is { IsDragged: true }) _left = startAutoDuration;
        else if ((_left -= FrameTime.Step) <= 0 && Get<ScrollShifter>() is { } shifter)
        {
            _left = autoInterval;
            if (shifter.CanShiftNext) shifter.ShiftNext();
            else if (shifter.CanShiftPrev) shifter.ShiftTo(0);
        }
    }
}
