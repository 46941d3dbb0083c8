using Engine;

namespace OstrelExtra;

/// <summary>Tells when something has moved far enough, or moves fast enough.</summary>
public sealed class PositionChangePasser : SceneComponent, IUpdatee
{
    private const float Still = 1e-10f;

    public enum ChangeValue
    {
        /// <summary>The squared distance since the last time.</summary>
        SqrDist = 0,
        Dist = 1,
        /// <summary>Units a second.</summary>
        Speed = 2,
    }

    /// <summary>Whose place is watched: its own, if nothing is named.</summary>
    public Transform? target;
    public UpdateType updateType;

    /// <summary>Watches the place within the parent instead of the one in the world.</summary>
    public bool localSpace;
    public ChangeValue changeValue;

    /// <summary>What the value must reach is the square of this, whichever value it is. Smaller moves add up.</summary>
    public float threshold;

    public DesignerEvent<Vector3> onChanged_Position = new();
    public DesignerEvent<float> onChanged_Number = new();

    /// <summary>Every time it looks, with whether there was a change.</summary>
    public DesignerEvent<bool> onUpdated = new();

    /// <summary>Where it was when it last told of a change.</summary>
    public Vector3 OldPos { get; set; }

    public Transform Target => target.OrNull() ?? Transform;
    public Vector3 CurrPos => localSpace ? Target.LocalPosition : Target.Position;

    public void Work(float dt) => onUpdated.Invoke(TellIfChanged(dt));

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => Work(dt);

    protected override void OnEnabled() => Updater.Register(this, updateType);

    protected override void OnDisabled() => Updater.UnregisterAll(this);

    private bool TellIfChanged(float dt)
    {
        Vector3 current = CurrPos;
        float squared = (current - OldPos).LengthSquared;
        if (squared < Still) return false;
        float value = changeValue switch
        {
            ChangeValue.Dist => MathF.Sqrt(squared),
            ChangeValue.Speed => MathF.Sqrt(squared) / dt,
            _ => squared,
        };
        if (threshold > 0 && value < threshold * threshold) return false;
        OldPos = current;
        onChanged_Position.Invoke(current);
        onChanged_Number.Invoke(value);
        return true;
    }
}
