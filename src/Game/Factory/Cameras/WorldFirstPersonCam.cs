using Engine;
using KZRA.Core;
using Varrow.Scripts.SoundManager;

namespace Brackwen.WorldCamFeature;

/// <summary>Walks through a world with a joystick and looks about by dragging.</summary>
public sealed class WorldFirstPersonCam : SceneComponent
{
    private const float SteepestPitch = 89, StepLength = 5, Elbow = 0.6f, LargestThing = 26;

    /// <summary>What walks, what turns about on it, and what looks up and down on that.</summary>
    public Transform moveRoot = null!, yawRoot = null!, pitchRoot = null!;
    public SceneCamera? cam;

    /// <summary>Units a second.</summary>
    public float moveSpeed = 5;

    /// <summary>Degrees a second.</summary>
    public float joystickTurnSpeed = 30;

    /// <summary>Degrees for sixty points that the finger moves, however many pictures that takes.</summary>
    public float dragTurnSpeed = 120;

    /// <summary>The joystick turns to the sides instead of stepping there.</summary>
    public bool joystickTurn;

    private WorldBoundsComponent[]? _boundsComps;
    private Box? _firstPersonBounds;
    private float _sinceStep;
    private Vector3? _gate;

    public Vector3 FlatForward => yawRoot.Forward;
    public Vector3 FlatRight => yawRoot.Right;

    public WorldBoundsComponent[] BoundsComps => _boundsComps ??= WorldBoundsComponent.FindAll(Transform.Parent ?? Transform);

    /// <summary>Where one may walk.</summary>
    public Box FirstPersonBounds => _firstPersonBounds ??= WorldBoundsComponent.Unite(BoundsComps, isForFirstPerson: true);

    /// <summary>Turns the view to the right and upwards.</summary>
    public void Turn(float yaw, float pitch)
    {
        yawRoot.LocalEulerAngles += Vector3.Up * yaw;
        Vector3 angles = pitchRoot.LocalEulerAngles;
        float down = angles.X > 180 ? angles.X - 360 : angles.X;
        pitchRoot.LocalEulerAngles = angles with { X = Math.Clamp(down - pitch, -SteepestPitch, SteepestPitch) };
    }

    /// <summary>Walks to the right and ahead.</summary>
    public void Move(float x, float y)
    {
        Vector3 from = moveRoot.Position;
        Vector3 to = FirstPersonBounds.Clamp(from + FlatForward * y + FlatRight * x);
        // Whoever walks into somebody goes along them.
        foreach (Vector3 way in (ReadOnlySpan<Vector3>)[to, to with { Z = from.Z }, to with { X = from.X }])
        {
            if (!IsFree(way, from)) continue;
            moveRoot.Position = way;
            break;
        }
        _sinceStep += Vector3.Distance(from, moveRoot.Position);
        if (_sinceStep < StepLength) return;
        _sinceStep = 0;
        SoundManager.Play(AudioClipLocatorEnum.FootStep);
    }

    /// <summary>Every walk begins where the first one did.</summary>
    protected override void OnEnabled()
    {
        if (moveRoot.Exists()) moveRoot.LocalPosition = _gate ??= moveRoot.LocalPosition;
        yawRoot.OrNull()?.LocalEulerAngles = default;
        pitchRoot.OrNull()?.LocalEulerAngles = default;
        this.Listen(FirstPersonInput.OnJoystick, OnJoystick);
        this.Listen(FirstPersonInput.OnDrag, OnDrag);
    }

    /// <summary>Nobody and nothing that could be touched stands there, unless it has come to the walker by itself.</summary>
    private bool IsFree(Vector3 to, Vector3 from)
    {
        foreach (MouseClickBox thing in MouseClickBox.Actives)
        {
            Box room = thing.WorldBounds;
            if (room.Size.X < LargestThing && room.Size.Z < LargestThing && room.Min.Y < from.Y && Covers(room, to) && !Covers(room, from)) return false;
        }
        return true;
    }

    private static bool Covers(Box room, Vector3 place) =>
        place.X > room.Min.X - Elbow && place.X < room.Max.X + Elbow && place.Z > room.Min.Z - Elbow && place.Z < room.Max.Z + Elbow;

    private void OnJoystick(Vector2 joystick)
    {
        if (joystickTurn) Turn(FrameTime.Step * joystick.X * joystickTurnSpeed, 0);
        Move(joystickTurn ? 0 : FrameTime.Step * joystick.X * moveSpeed, FrameTime.Step * joystick.Y * moveSpeed);
    }

    private void OnDrag(Vector2 delta) => Turn(-delta.X * dragTurnSpeed / 60, -delta.Y * dragTurnSpeed / 60);
}
