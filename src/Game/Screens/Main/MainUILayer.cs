using Engine;

/// <summary>One edge of the main screen, with all that stands there. It can make room.</summary>
public sealed class MainUILayer : SceneComponent
{
    public const float AnimDuration = 0.3f;

    /// <summary>The edge to which the layer moves away.</summary>
    public Animations animSelector;

    private UiGroup? _group;
    private Vector2 _initialPosition;
    private bool _isHidden;

    public enum Animations
    {
        HIDE_LEFT = 0,
        HIDE_RIGHT = 1,
        HIDE_TOP = 2,
        HIDE_BOTTOM = 3,
    }

    /// <summary>Half of its own size is far enough: it fades on the way.</summary>
    private Vector2 SafePlace => _initialPosition + UiRect!.Size / 2 * animSelector switch
    {
        Animations.HIDE_LEFT => new(-1, 0),
        Animations.HIDE_RIGHT => new(1, 0),
        Animations.HIDE_TOP => new(0, 1),
        _ => new Vector2(0, -1),
    };

    public void HideToSafePlace() => Toggle(hide: true);

    public void Show() => Toggle(hide: false);

    private void Toggle(bool hide)
    {
        if (_isHidden == hide) return;
        _isHidden = hide;
        if (_group == null) (_group, _initialPosition) = (Object.GetOrAdd<UiGroup>(), UiRect!.AnchoredPosition);
        _group.BlocksHits = !hide;
        Tweens.Kill(this);
        UiRect!.TweenAnchored(hide ? SafePlace : _initialPosition, AnimDuration).Ease(hide ? Ease.InExpo : Ease.OutExpo).Id(this);
        _group.TweenOpacity(hide ? 0 : 1, AnimDuration).Ease(Ease.Linear).Id(this);
    }
}
