using Engine;

namespace OstrelExtra.MonoAnim;

public sealed class MonoTranslate : AMonoTransformAnim
{
    /// <summary>Where a rectangle stood: its parent may have another size by the time it returns.</summary>
    private Vector2 _prevAnchored;

    protected override void DoRun()
    {
        PrevValue = Moved.LocalPosition;
        if (Moved is UiRect rect) _prevAnchored = rect.AnchoredPosition;
        if (AnimConfig.worldSpace) MoveAlongAxes(() => Moved.Position, place => Moved.Position = place);
        else MoveAlongAxes(() => Moved.LocalPosition, place => Moved.LocalPosition = place);
    }

    protected override void DoRevert()
    {
        base.DoRevert();
        Moved.LocalPosition = PrevValue;
        (Moved as UiRect)?.AnchoredPosition = _prevAnchored;
    }
}
