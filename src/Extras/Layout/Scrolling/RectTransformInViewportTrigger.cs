using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>The window of a scroll area, for those within that want to know whether they are in sight.</summary>
public sealed class RectTransformInViewportRoot : SceneComponent
{
    /// <summary>The rectangle of the window; that of this object, if left out.</summary>
    public UiRect? viewport;

    public event Action<RectTransformInViewportRoot>? OnChanged;

    public UiRect Viewport => viewport.OrNull() ?? UiRect!;

    /// <summary>To be wired to what the scroll area tells of its moves.</summary>
    public void TriggerViewportChanged() => OnChanged?.Invoke(this);
}

/// <summary>Tells when its rectangle comes into the window of a scroll area, and when it leaves.</summary>
public sealed class RectTransformInViewportTrigger : SceneComponent
{
    /// <summary>Moves the left, lower, right and upper edge of the window.</summary>
    public Vector4 padding;

    /// <summary>The rectangle to look for; that of this object, if left out.</summary>
    public UiRect? target;
    public DesignerEvent onInside = new(), onOutside = new();

    private RectTransformInViewportRoot? _viewportRoot;
    private bool? _isInside;

    public void RefreshScrollRect()
    {
        CleanupScrollRect();
        _isInside = null;
        _viewportRoot = GetInParents<RectTransformInViewportRoot>();
        _viewportRoot?.OnChanged += OnViewportChanged;
        TryTrigger();
    }

    public void CleanupScrollRect()
    {
        _viewportRoot?.OnChanged -= OnViewportChanged;
        _viewportRoot = null;
    }

    public void TryTrigger()
    {
        if (_viewportRoot == null) return;
        bool isInside = RectTransformUtils.IsIntersectWith(target.OrNull() ?? UiRect!, _viewportRoot.Viewport, padding);
        if (isInside == _isInside) return;
        _isInside = isInside;
        ForceRetrigger();
    }

    /// <summary>Raises the last event again.</summary>
    public void ForceRetrigger()
    {
        if (_isInside is { } isInside) (isInside ? onInside : onOutside).Invoke();
    }

    protected override void OnEnabled()
    {
        RefreshScrollRect();
        if (_viewportRoot == null) Logger.Error<RectTransformInViewportTrigger>(this, "No ScrollRect found for {0}", Name);
    }

    protected override void OnDisabled() => CleanupScrollRect();

    protected override void OnParentChanged()
    {
        if (IsOn) RefreshScrollRect();
    }

    private void OnViewportChanged(RectTransformInViewportRoot root) => TryTrigger();
}
