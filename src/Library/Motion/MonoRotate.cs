using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Turns an object the shortest way, or by angles of any size if it is relative.</summary>
public sealed class MonoRotate : AMonoTransformAnim
{
    protected override void DoRun()
    {
        if (!Moved.Exists())
        {
            Log.Error($"{this} {Moved}", this);
            return;
        }
        PrevValue = Moved.LocalEulerAngles;
        bool inWorld = AnimConfig.worldSpace;
        if (!AnimConfig.useFrom && tweenConfig?.relative == true)
        {
            SetupTween(inWorld
                ? Tween.Value(() => Moved.EulerAngles, angles => Moved.EulerAngles = angles, AnimConfig.target, Duration)
                : Tween.Value(() => Moved.LocalEulerAngles, angles => Moved.LocalEulerAngles = angles, AnimConfig.target, Duration));
            return;
        }
        (Vector3 from, Vector3 target) = EndsAt(inWorld ? Moved.EulerAngles : Moved.LocalEulerAngles);
        Quaternion to = Quaternion.Euler(target);
        Start(inWorld ? Moved.TweenRotate(to, Duration) : Moved.TweenLocalRotate(to, Duration), Quaternion.Euler(from));
    }

    protected override void DoRevert()
    {
        base.DoRevert();
        Moved.LocalEulerAngles = PrevValue;
    }
}
