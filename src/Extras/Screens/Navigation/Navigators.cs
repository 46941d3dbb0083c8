using Engine;
using KZRA.Core;
using OstrelExtra;
using OstrelExtra.Composition;

/// <summary>Lets a button call the navigator.</summary>
public sealed class NavigatorCSOView : ComposedSOView<NavigatorCSO>
{
    public void Navigate() => Data?.Navigate();
}

/// <summary>A place of a screen to which others lead the player. They know it by its name.</summary>
public abstract class NavigatorMono : SceneComponent
{
    public string navigatorID = "";

    private string? _overrideID;

    public string ID => string.IsNullOrEmpty(_overrideID) ? navigatorID : _overrideID;

    /// <summary>Sets another id, for copies of a template.</summary>
    public void SetOverrideID(string? overrideID) => _overrideID = overrideID;

    public abstract void Navigate();
}

/// <summary>Lights up when the player is led here.</summary>
public class NavigatorMono_Highlight : NavigatorMono
{
    public float highlightDuration = 0.5f;

    [Needed] public UiImage img = null!;

    /// <summary>From 0 to 1.</summary>
    [Needed] public Curve alphaHighlight = null!;

    public override void Navigate() => Highlight();

    public void Highlight() => Tween.Number(0, 1, highlightDuration, time => img.SetAlpha(alphaHighlight.At(time)))
        .Ease(Ease.Linear).OnCompleted(() => img.SetAlpha(0)).Link(Object);

    protected override void OnCreated() => img.SetAlpha(0);
}

/// <summary>Comes into view, then lights up.</summary>
public sealed class NavigatorMono_ScrollAndHighlight : NavigatorMono_Highlight
{
    private const float Delay = 0.1f;

    /// <summary>Left out, the component itself lies in what scrolls.</summary>
    public Transform? findScrollRectAsParentOf;

    /// <summary>Left out, the component itself comes into view.</summary>
    public UiRect? scrollToRect;

    public RectPivot scrollRectPivot = RectPivot.TopMid, scrollTargetPivot = RectPivot.TopMid;
    public Vector2 scrollTargetOffset;
    public float scrollDuration = 0.3f;

    public override void Navigate()
    {
        UiScroll? scroll = (findScrollRectAsParentOf.OrNull() ?? Transform).Object.GetInParents<UiScroll>();
        if (scroll != null && (scrollToRect.OrNull() ?? UiRect) is { } target) this.Delay(Delay, () => ScrollTo(scroll, target));
    }

    private void ScrollTo(UiScroll scroll, UiRect target)
    {
        Vector2 goal = UIUtils.CalculateScrollNormalized(scroll, target, scrollRectPivot, scrollTargetPivot, viewOffset: scrollTargetOffset);
        scroll.TweenPosition(goal, scrollDuration).OnCompleted(Highlight).Link(Object);
    }
}
