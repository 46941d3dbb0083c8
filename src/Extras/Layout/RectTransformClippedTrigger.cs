using Engine;

namespace KZRA.Core;

/// <summary>Tells how much of its rectangle a mask above hides, so that what nobody sees can rest.</summary>
public sealed class RectTransformClippedTrigger : SceneComponent, IClipped
{
    /// <summary>Less than this part of the area is only rounding.</summary>
    private const float Unseen = 1e-4f;

    /// <summary>Tells it once when switched on, changed or not.</summary>
    public bool triggerOnEnable;

    public DesignerEvent<bool> isClippedAnyEvent = new();
    public DesignerEvent<bool> notClippedAnyEvent = new();
    public DesignerEvent<bool> isClippedFullyEvent = new();
    public DesignerEvent<bool> notClippedFullyEvent = new();

    /// <summary>The hidden part of the area, 0 to 1.</summary>
    public DesignerEvent<float> clippedAreaFactorEvent = new();

    private UiMask? _parentMask;
    private Rect? _clipRect;
    private float _clippedFactor;

    public void ManualCheck() => Check();

    public void Check()
    {
        float factor = HiddenPart();
        if (factor == _clippedFactor) return;
        _clippedFactor = factor;
        Trigger();
    }

    public void Trigger()
    {
        bool any = _clippedFactor > 0, fully = _clippedFactor >= 1;
        isClippedAnyEvent.Invoke(any);
        notClippedAnyEvent.Invoke(!any);
        isClippedFullyEvent.Invoke(fully);
        notClippedFullyEvent.Invoke(!fully);
        clippedAreaFactorEvent.Invoke(_clippedFactor);
    }

    void IClipped.Clip(Rect visible)
    {
        _clipRect = visible;
        Check();
    }

    void IClipped.OnMasksChanged() => UpdateClipParent();

    protected override void OnEnabled()
    {
        UpdateClipParent();
        if (triggerOnEnable) Trigger();
    }

    protected override void OnDisabled() => UpdateClipParent();

    protected override void OnParentChanged() => UpdateClipParent();

    protected override void OnCanvasChanged() => UpdateClipParent();

    private void UpdateClipParent()
    {
        UiMask? mask = null;
        for (UiRect? above = IsOn ? UiRect?.ParentRect : null; above != null && mask == null; above = above.ParentRect) mask = above.OwnMask;
        if (mask != _parentMask)
        {
            _parentMask?.Unregister(this);
            mask?.Register(this);
            _parentMask = mask;
            _clipRect = null;
        }
        Check();
    }

    /// <summary>All of it without a canvas to stand on.</summary>
    private float HiddenPart()
    {
        if (UiRect is not { RootCanvas: { } canvas } rect) return 1;
        if (_clipRect is not { } clip) return 0;
        Rect own = rect.Rect.Mapped(canvas.Transform.FromWorld * rect.ToWorld);
        if (!clip.Overlaps(own)) return 1;
        Rect seen = clip.Intersect(own);
        float all = own.Width * own.Height, hidden = all > 0 ? 1 - seen.Width * seen.Height / all : 0;
        return hidden < Unseen ? 0 : hidden;
    }
}
