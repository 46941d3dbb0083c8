using Engine;

namespace OstrelExtra;

/// <summary>Holds its object's position, rotation or size at fixed values, in some directions or all.</summary>
public sealed partial class TransformConstrainer : SceneComponent, IUpdatee
{
    public Constraint position = new(), rotation = new(), scale = new();
    public UpdateType updateType = UpdateType.Normal;

    // What they are held at, the rotation in degrees.
    public Vector3 startPos, startRot, startScale;

    public void Constrain()
    {
        position.Apply(Transform, TransformProperty.Position, startPos);
        rotation.Apply(Transform, TransformProperty.Rotation, startRot);
        scale.Apply(Transform, TransformProperty.Scale, startScale);
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => Constrain();

    protected override void OnEnabled() => Updater.Register(this, updateType);

    protected override void OnDisabled() => Updater.UnregisterAll(this);
}
