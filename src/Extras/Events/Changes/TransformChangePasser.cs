using Engine;

namespace OstrelExtra;

/// <summary>Tells when something was moved, turned or resized, also by what it stands on.</summary>
public sealed class TransformChangePasser : SceneComponent, IUpdatee, IIntervalUpdatee
{
    private const float Still = 1e-10f, SameTurn = 0.999999f;

    /// <summary>Whose place is watched: its own, if nothing is named.</summary>
    public Transform? target;

    /// <summary>Which changes count.</summary>
    public TransformProperty transformProperty = TransformProperty.Position | TransformProperty.Rotation | TransformProperty.Scale;
    public UpdateType updateType;

    /// <summary>Seconds from one look to the next; 0 for every frame.</summary>
    public float cycle;
    public DesignerEvent onChanged = new();

    /// <summary>Every time it looks, with whether there was a change.</summary>
    public DesignerEvent<bool> onUpdated = new();

    private Matrix4 _last;

    private Matrix4 Current => (target.OrNull() ?? Transform).ToWorld;

    public void Work()
    {
        Matrix4 now = Current;
        bool changed = HasChanged(_last, now);
        _last = now;
        if (changed) onChanged.Invoke();
        onUpdated.Invoke(changed);
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => Work();

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry) => Work();

    protected override void OnEnabled()
    {
        _last = Current;
        if (cycle > 0) Updater.RegisterInterval(this, cycle);
        else Updater.Register(this, updateType);
    }

    protected override void OnDisabled()
    {
        Updater.UnregisterAll(this);
        Updater.UnregisterInterval(this);
    }

    private bool HasChanged(in Matrix4 before, in Matrix4 now)
    {
        if (before == now) return false;
        if (transformProperty.IsAll()) return true;
        return transformProperty.Contains(TransformProperty.Position) && Differ(before.Translation, now.Translation)
            || transformProperty.Contains(TransformProperty.Rotation) && !(Quaternion.Dot(before.Rotation, now.Rotation) > SameTurn)
            || transformProperty.Contains(TransformProperty.Scale) && Differ(before.LossyScale, now.LossyScale);
    }

    private static bool Differ(Vector3 a, Vector3 b) => (a - b).LengthSquared >= Still;
}
