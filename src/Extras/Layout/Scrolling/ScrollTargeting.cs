using Engine;
using KZRA.Core;
using OstrelExtra;
using Varrow;

/// <summary>Wants to be seen in the scroll view around it.</summary>
public interface IScrollRectScrollTargeting
{
    UiRect Target { get; }

    /// <summary>The point of the target that comes to <see cref="ViewportNormalizedPos"/>.</summary>
    Vector2 TargetNormalizedPos { get; }

    Vector2 ViewportNormalizedPos { get; }
}

/// <summary>Glides to whoever asked last. When that one is gone, it returns to the one before.</summary>
public sealed class ScrollRectScroller : SceneComponent
{
    public float scrollLerpSpeed = 20;

    /// <summary>When no more than this part of the way is left, the rest is done at once.</summary>
    public float snapNormalizedThreshold = 0.05f;

    private readonly List<IScrollRectScrollTargeting> _requests = [];

    public void RequestScroll(IScrollRectScrollTargeting targeting) => _requests.Add(targeting);

    /// <summary>Takes a wish back. Whoever has asked twice has to do so twice.</summary>
    public void UnrequestScroll(IScrollRectScrollTargeting targeting)
    {
        int newest = _requests.LastIndexOf(targeting);
        if (newest >= 0) _requests.RemoveAt(newest);
    }

    protected override void OnDisabled() => _requests.Clear();

    protected override void OnUpdate()
    {
        if (_requests.Count == 0 || Get<UiScroll>() is not { } scroll) return;
        IScrollRectScrollTargeting wanted = _requests[^1];
        Vector2 goal = UIUtils.CalculateScrollNormalized(scroll, wanted.Target, wanted.ViewportNormalizedPos, wanted.TargetNormalizedPos);
        Vector2 way = goal - scroll.Position;
        if (way.IsZero()) return;
        scroll.Position = way.Length > snapNormalizedThreshold
            ? scroll.Position + way * Math.Clamp(scrollLerpSpeed * FrameTime.Step, 0, 1)
            : goal;
    }
}

/// <summary>Asks the scroll view around it to bring something into sight.</summary>
public sealed class ScrollRectScrollerRequester : SceneComponent, IScrollRectScrollTargeting
{
    [Needed] public UiRect target = null!;
    public bool requestOnEnable;
    public RectPivot targetPivot = RectPivot.Center, viewportPivot = RectPivot.Center;

    private ScrollRectScroller? _scroller;

    public UiRect Target => target;

    public Vector2 TargetNormalizedPos => targetPivot.NormalizedPosition();

    public Vector2 ViewportNormalizedPos => viewportPivot.NormalizedPosition();

    public void RequestScroll()
    {
        _scroller ??= GetInParents<ScrollRectScroller>(includeInactive: true);
        if (_scroller == null)
        {
            Logger.Error<ScrollRectScrollerRequester>("No ScrollRectScroller found in parents of {0}", Object.Name);
            return;
        }
        // Only one is taken back when this goes.
        _scroller.UnrequestScroll(this);
        _scroller.RequestScroll(this);
    }

    protected override void OnEnabled()
    {
        if (requestOnEnable) RequestScroll();
    }

    protected override void OnDisabled() => _scroller?.UnrequestScroll(this);
}

/// <summary>Tells bindings whether something lies wholly within the visible part of the scroll view around it.</summary>
public sealed class IsVisibleInScrollRect : ADataProvider
{
    [Needed] public UiRect targetTransform = null!;

    /// <summary>The answer where nothing scrolls.</summary>
    public bool defaultValue = true;

    private UiScroll? _scroll;

    public bool IsVisible { get; private set; }

    // Before the first layout nothing has its place.
    protected override void OnEnabled() => this.WaitForEndOfFrame(Follow);

    private void Follow()
    {
        if (!IsOn) return;
        _scroll = GetInParents<UiScroll>();
        this.Listen(_scroll?.Moved, OnMoved);
        IsVisible = Look();
        TriggerChangedAll();
    }

    private void OnMoved(Vector2 position)
    {
        bool isVisible = Look();
        if (isVisible == IsVisible) return;
        IsVisible = isVisible;
        TriggerChangedAll();
    }

    private bool Look() => _scroll.OrNull() is not { } scroll
        ? defaultValue
        : RectContainingCheck.Contains(scroll.Viewport, targetTransform);
}

/// <summary>Moves something among its siblings, in a list or before and behind others.</summary>
public sealed class HierarchyJumper : SceneComponent
{
    [Needed] public SceneObject target = null!;

    public void JumpToFirst() => JumpToIndex(0);

    public void JumpToLast() => target.Transform.SetAsLastSibling();

    public void JumpToIndex(int index) => target.Transform.SiblingIndex = index;
}
