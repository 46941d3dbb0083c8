using Engine;

namespace OstrelExtra;

/// <summary>Rolls a wheel as far as it is carried along.</summary>
public sealed class VehicleWheel : SceneComponent
{
    /// <summary>How far it turns on its way: 1 divided by the radius that is seen. 0 stops it.</summary>
    public float radius = 1;

    /// <summary>Multiplies the turn; less than 0 rolls backwards.</summary>
    public float mult = 1;

    /// <summary>The axis that the wheel turns about.</summary>
    public Axis axes = Axis.Z;

    /// <summary>The axis of the vehicle that points ahead.</summary>
    public Axis fwAxes = Axis.X;

    private Vector3? _last;

    public bool Spinning { get; set; } = true;

    protected override void OnLateUpdate()
    {
        if (!Spinning || radius == 0) return;
        Vector3 place = Transform.Position, way = place - (_last ?? place);
        _last = place;
        if (way == Vector3.Zero) return;
        Vector3 ahead = Transform.Parent?.DirectionToWorld(fwAxes.Dir()) ?? fwAxes.Dir();
        float turns = way.Length * radius / MathF.Tau * (Vector3.Dot(way, ahead) < 0 ? -1 : 1);
        Transform.LocalRotation = (Quaternion.AngleAxis(mult * turns * 360, axes.Dir()) * Transform.LocalRotation).Normalized;
    }

    protected override void OnDisabled() => _last = null;
}
