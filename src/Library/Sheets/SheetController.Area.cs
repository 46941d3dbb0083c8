using Engine;
using OstrelExtra.MonoAnim;

namespace Varrow;

// The area that slides in and out with the sheets, and what surrounds it.
public sealed partial class SheetController
{
    private const float NavigatorAway = -100, NavigatorGap = 100;

    /// <summary>Where sheets live. Its motions bring it in, and back the same way.</summary>
    [Needed] public SceneObject sheetContainer = null!;

    /// <summary>Has the buttons for the neighbours, above the sheet.</summary>
    public UiRect? navigator;

    /// <summary>Keeps fingers from the world while a sheet is open.</summary>
    public SceneComponent? blocker;

    private void ShowNavigator()
    {
        if (!navigator.Exists()) return;
        navigator.Object.Active = true;
        navigator.AnchoredPosition = new(0, CurrentSheet!.Target.UiRect!.Size.Y + NavigatorGap);
    }

    private void HideNavigator()
    {
        if (!navigator.Exists()) return;
        navigator.Object.Active = false;
        navigator.AnchoredPosition = new(0, NavigatorAway);
    }

    /// <summary>For a sheet that replaces another, the area is there already.</summary>
    private void SlideIn()
    {
        if (sheetContainer.Get<MonoTranslate>() is { IsRunning: false } move) move.Run();
        if (sheetContainer.Get<MonoCanvasGroupFader>() is { IsRunning: false } fade) fade.Run();
    }

    /// <summary>Takes the sheet along, which has nothing to show any more but its picture.</summary>
    private void SlideOut(SceneObject sheet)
    {
        UiRect area = sheetContainer.UiRect!;
        Vector2 shownAt = area.AnchoredPosition;
        float seconds = RevertMotion<MonoTranslate>();
        area.TweenAnchored(area.AnchoredPosition, seconds).From(shownAt).Id(this).OnCompleted(() => sheet.Active = false);
        if (!sheetContainer.TryGet(out UiGroup? group)) return;
        float opacity = group.Opacity;
        seconds = RevertMotion<MonoCanvasGroupFader>();
        group.TweenOpacity(group.Opacity, seconds).From(opacity).Id(this);
    }

    private void FinishSlidingOut() => Tweens.Finish(this);

    /// <returns>How long the motion takes, also on its way back.</returns>
    private float RevertMotion<T>() where T : AMonoAnim
    {
        if (!sheetContainer.TryGet(out T? motion)) return 0;
        motion.Revert();
        return motion.Duration;
    }
}
