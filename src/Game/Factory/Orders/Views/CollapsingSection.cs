using Engine;
using OstrelExtra;

namespace Brackwen.OrderFeature;

/// <summary>A part of a column that makes room for what it shows, and gives it back.</summary>
public sealed class CollapsingSection : SceneComponent
{
    public Ease sectionEase = Ease.Linear;

    private const float Seconds = 0.5f;

    private LayoutElementModifier? _place;
    private bool? _isShown;

    private float Height => ((UiRect)Transform).Rect.Height;

    /// <param name="instant">The player has not seen it yet.</param>
    public void Show(bool show, bool instant)
    {
        if (show == _isShown && !instant) return;
        _isShown = show;
        LayoutElementModifier place = _place ??= Object.GetOrAdd<LayoutElementModifier>();
        Tweens.Kill(place);
        if (instant)
        {
            Finish(place, show);
            return;
        }
        LayoutRefresher.StaticRefresh(Object);
        float start = place.IsOn ? place.ManagedHeight ?? Height : 0;
        place.IsOn = true;
        place.ManagedHeight = null;
        LayoutRefresher.StaticRefresh(Object);
        float end = show ? Height : 0;
        place.ManagedHeight = start;
        Tween.Number(0, 1, Seconds, part =>
        {
            place.ManagedHeight = start + (end - start) * Math.Clamp(part, 0, 1);
            place.CanvasGroupModifier?.SetValue(show ? part : 1 - part);
        }).Ease(sectionEase).Id(place).Link(Object).OnCompleted(() => Finish(place, show));
    }

    /// <summary>What is shown follows its content from now on.</summary>
    private static void Finish(LayoutElementModifier place, bool show)
    {
        place.ManagedHeight = show ? null : 0;
        place.IsOn = show;
        place.CanvasGroupModifier?.SetValue(show ? 1 : 0);
    }
}
