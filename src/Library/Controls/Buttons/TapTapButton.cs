using Engine;

/// <summary>Does something only after several quick taps.</summary>
public sealed class TapTapButton : SceneComponent, IClick
{
    private const double SeriesSeconds = 1;

    /// <summary>How many taps within a second it takes.</summary>
    public int rate = 5;

    public DesignerEvent onClick = new();

    private int _count;
    private double _stamp;

    public void OnClick(PointerEvent e)
    {
        double now = TimeUtils.CurrentSeconds;
        if (now - _stamp > SeriesSeconds) (_count, _stamp) = (0, now);
        if (++_count < rate) return;
        _stamp = 0;
        onClick.Invoke();
    }
}
