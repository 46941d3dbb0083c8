using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>A motion from where an object stands to a place, rotation or size.</summary>
public abstract class AMonoTransformAnim : AMonoTweenAnim<AMonoTransformAnim.SharedTransformConfig>
{
    private Transform? _transform;

    /// <summary>The value that the object had before the animation ran.</summary>
    protected Vector3 PrevValue { get; set; }

    /// <summary>What is moved: the same one from the first run on.</summary>
    protected Transform Moved => _transform ??= AnimConfig.transform.OrNull() ?? Transform;

    /// <summary>Where the motion starts and ends. With a start of its own, both may be counted from where things stand.</summary>
    protected (Vector3 From, Vector3 Target) EndsAt(Vector3 now) =>
        AnimConfig.useFrom && tweenConfig?.relative == true
            ? (now + AnimConfig.from, now + AnimConfig.target)
            : (AnimConfig.from, AnimConfig.target);

    /// <summary>One tween for all three axes, or one for each.</summary>
    protected void MoveAlongAxes(Func<Vector3> get, Action<Vector3> set)
    {
        (Vector3 from, Vector3 target) = EndsAt(get());
        if (AnimConfig.axis.IsAll())
        {
            Start(Tween.Value(get, set, target, Duration), from);
            return;
        }
        foreach (Axis axis in AnimConfig.axis.Separate())
        {
            Tween<float> along = Tween.Value(() => axis.GetValue(get()), value => SetOne(axis, value), axis.GetValue(target), Duration);
            Start(along, axis.GetValue(from));
        }

        void SetOne(Axis axis, float value)
        {
            Vector3 all = get();
            axis.SetValue(ref all, value);
            set(all);
        }
    }

    protected void Start<T>(Tween<T> tween, T from) where T : struct
    {
        if (AnimConfig.useFrom) tween.From(from);
        SetupTween(tween, AnimConfig.useFrom);
    }

    public class SharedTransformConfig : ConfigAnimWithFrom
    {
        /// <summary>What is moved; the own object if left out.</summary>
        public Transform? transform;
        public Vector3 from;
        public Vector3 target;

        /// <summary>The axes that are moved. Rotations take no notice of it.</summary>
        public Axis axis = (Axis)(-1);

        /// <summary>The values count in the world, not in the parent. Sizes take no notice of it.</summary>
        public bool worldSpace;
    }
}
