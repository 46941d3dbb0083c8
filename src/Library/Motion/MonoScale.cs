namespace OstrelExtra.MonoAnim;

public sealed class MonoScale : AMonoTransformAnim
{
    protected override void DoRun()
    {
        PrevValue = Moved.LocalScale;
        MoveAlongAxes(() => Moved.LocalScale, size => Moved.LocalScale = size);
    }

    protected override void DoRevert()
    {
        base.DoRevert();
        Moved.LocalScale = PrevValue;
    }
}
