using Engine;

/// <summary>Turns its object all the time, about its own axes.</summary>
public sealed class Rotator : SceneComponent
{
    private const float Degrees = 100;

    public float speed = 1;

    /// <summary>The share of each axis.</summary>
    public Vector3 rotary = Vector3.Forward;

    protected override void OnUpdate() => Transform.LocalRotation *= Quaternion.Euler(rotary * (speed * FrameTime.Step * Degrees));
}
