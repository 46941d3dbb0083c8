using System.Collections;
using Engine;
using Quenlatch.Core;

namespace Brackwen.MachineFeature_Old;

/// <summary>Behind the mouth of a peeling machine: a blade comes down on the log, and arms push the halves off, one after the other.</summary>
public sealed class PeelingMachineCuttingBoard : SceneComponent
{
    /// <summary>The arm with the blade, which swings down about z.</summary>
    [Needed] public Transform sawBlade = null!;
    public float swing = 60;

    /// <summary>The arms, and how far they push.</summary>
    [Needed] public Transform pusher = null!;
    public Vector3 push;

    /// <summary>Takes each half away. It stands where the first one lies.</summary>
    [Needed] public Transform roller = null!;
    public Vector3 way;

    /// <summary>How many degrees it turns about z on its way.</summary>
    public float turns = 360;

    public DesignerEvent? startFX, stopFX;

    private TurningPart _blade = null!, _roller = null!;
    private Vector3 _pusherHome, _rollerHome;

    public void ResetToDefault()
    {
        Swing(0);
        Push(0);
        Roll(0);
    }

    public IEnumerator Cut(float seconds)
    {
        startFX?.Invoke();
        yield return this.ProgressInTime(seconds, part => Swing(Math.Min(part, 1)));
        stopFX?.Invoke();
    }

    /// <summary>The half lands beside the machine.</summary>
    public IEnumerator ThrowOff(HandledPackage half, float seconds)
    {
        half.Transform.SetParent(roller);
        yield return this.ProgressInTime(seconds, part =>
        {
            Push(Math.Min(part, 1));
            Roll(Math.Min(part, 1));
        });
    }

    /// <summary>The roller comes back, and what is left of the log moves up to it.</summary>
    public IEnumerator SlideToTheEnd(HandledPackage half, float seconds)
    {
        Vector3 start = half.Transform.Position, end = Transform.PointToWorld(_rollerHome);
        yield return this.ProgressInTime(seconds, part =>
        {
            Roll(1 - Math.Min(part, 1));
            half.Transform.Position = Vector3.Lerp(start, end, Math.Min(part, 1));
        });
    }

    protected override void OnCreated() =>
        (_blade, _roller, _pusherHome, _rollerHome) = (new(sawBlade), new(roller), pusher.LocalPosition, roller.LocalPosition);

    private void Swing(float part) => _blade.Turn(0, 0, -swing * MathF.Sin(MathF.PI * part));

    private void Push(float part) => pusher.LocalPosition = _pusherHome + push * MathF.Sin(MathF.PI * part);

    private void Roll(float part)
    {
        // Faster and faster, downhill
        roller.LocalPosition = _rollerHome + way * (part * part);
        _roller.Turn(0, 0, -turns * part * part);
    }
}
