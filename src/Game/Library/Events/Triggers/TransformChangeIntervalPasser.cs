using Engine;
using OstrelExtra;

namespace Ardmoss;

/// <summary>Looks now and then whether an object has moved, turned or grown in the world.</summary>
public sealed class TransformChangeIntervalPasser : SceneComponent, IIntervalUpdatee
{
    /// <summary>Seconds from one look to the next.</summary>
    public float cycle = 0.5f;

    /// <summary>If none, the object itself.</summary>
    public Transform? target;
    public TransformProperty transformProperty = TransformProperty.Position | TransformProperty.Rotation | TransformProperty.Scale;
    public DesignerEvent onChanged = new();

    /// <summary>Gets at every look whether there was a change.</summary>
    public DesignerEvent<bool> onUpdated = new();

    private (Vector3 Position, Quaternion Rotation, Vector3 Scale) _last;

    public Transform Target => target.OrNull() ?? Transform;

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry)
    {
        var now = Look();
        bool isChanged = transformProperty.Contains(TransformProperty.Position) && now.Position != _last.Position
            || transformProperty.Contains(TransformProperty.Rotation) && now.Rotation != _last.Rotation
            || transformProperty.Contains(TransformProperty.Scale) && now.Scale != _last.Scale;
        _last = now;
        if (isChanged) onChanged.Invoke();
        onUpdated.Invoke(isChanged);
    }

    protected override void OnEnabled()
    {
        _last = Look();
        Updater.RegisterInterval(this, cycle);
    }

    protected override void OnDisabled() => Updater.UnregisterInterval(this);

    private (Vector3 Position, Quaternion Rotation, Vector3 Scale) Look() => (Target.Position, Target.Rotation, Target.LossyScale);
}
