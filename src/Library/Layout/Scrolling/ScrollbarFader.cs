using Engine;

/// <summary>Shows a scrollbar only while its list moves. It stands beside the bar.</summary>
public sealed class ScrollbarFader : SceneComponent
{
    /// <summary>Shows the bar once whenever it is switched on.</summary>
    public bool showOnEnable;

    /// <summary>Seconds.</summary>
    public float fadeInDuration = 0.5f;

    /// <summary>Seconds, from the last movement on.</summary>
    public float fadeOutDuration = 1;

    private UiGroup _look = null!;
    private UiScroll? _scroll;
    private bool _isComing;

    public bool Scrollable => _scroll is { Content: { } content } && content.Size.Y > _scroll.Viewport.Size.Y;

    /// <summary>Unless the list fits into its view.</summary>
    public void Show()
    {
        if (Scrollable) _isComing = true;
    }

    protected override void OnCreated()
    {
        _look = Object.GetOrAdd<UiGroup>();
        _look.Opacity = 0;
        _scroll = Get<UiScrollbar>()?.Scroll;
    }

    protected override void OnEnabled()
    {
        this.Listen(_scroll?.Moved, OnScrolled);
        if (showOnEnable) this.WaitForNextFrame(Show);
    }

    protected override void OnDisabled()
    {
        _look.Opacity = 0;
        _isComing = false;
    }

    protected override void OnUpdate()
    {
        if (_isComing) _look.Opacity += FrameTime.RealStep / fadeInDuration;
        else if (_look.Opacity > 0) _look.Opacity -= FrameTime.Step / fadeOutDuration;
        _isComing &= _look.Opacity < 1;
    }

    private void OnScrolled(Vector2 position)
    {
        if (_look.Opacity == 0) Show();
        else if (!_isComing && Scrollable) _look.Opacity = 1;
    }
}
