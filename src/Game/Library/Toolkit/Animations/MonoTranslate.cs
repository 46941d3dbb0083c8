/*
 * Moves the object along its axes in world or local space. Each run first saves the local
 * position, which a revert puts back in either case.
 */
namespace OstrelExtra.MonoAnim;

public sealed class MonoTranslate : AMonoTransformAnim
{
    protected override void DoRun()
    {
        PrevValue = Moved.LocalPosition;
        if (AnimConfig.worldSpace) MoveAlongAxes(() => Moved.Position, place => Moved.Position = place);
        else MoveAlongAxes(() => Moved.LocalPosition, place => Moved.LocalPosition = place);
    }

    protected override void DoRevert()
    {
        base.DoRevert();
        Moved.LocalPosition = PrevValue;
    }
}
