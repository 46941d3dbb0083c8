/*
 * Supplies the movements for a saw whose frame rolls over a log that lies still. The base class
 * calls Bring once for a log that is not finished, then Saw and GoBack for each cut, and waits for
 * GoBack before it lowers the blade again. All places are worked out from origins that Initialize
 * takes, so they do not drift from cut to cut. Bring gets the time of the whole log, the other two
 * only that of one cut.
 */
using System.Collections;
using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>A frame with a blade rolls along the log. Who cranks the blade rides on it, and somebody pushes.</summary>
public sealed class MedievalResawMachineGen_2 : MedievalResawMachineGenBase
{
    /// <summary>How far the frame rolls.</summary>
    public float lerpingDistance = 15;

    /// <summary>How far the blade goes to either side.</summary>
    public float bladeOffset = 1;

    private Transform _horizontalSlider = null!, _blade = null!;
    private TurningPart _rotator = null!;
    private MedievalWorkerMover _engineWorker = null!;
    private MedievalEngineWorkerAnimator _cranker = null!;
    private MedievalWorkerAnimator _pusher = null!;
    private Vector3 _horizontalOrigin, _engineWorkerOffset, _way;
    private float _bladeOrigin;

    protected override void Initialize()
    {
        base.Initialize();
        (_horizontalSlider, _blade, _rotator) = (Part("horizontal_slider"), Part("blade"), Turning("rotator"));
        (_engineWorker, _cranker, _pusher) =
            (Part<MedievalWorkerMover>("engine_worker"), Part<MedievalEngineWorkerAnimator>("engine_worker"), Part<MedievalWorkerAnimator>("pusher"));
        // Has to come before the blade's local X is read below, which counts from the slider. From
        // here on these parts roll with the frame.
        foreach (Transform part in (Transform[])[_blade, _rotator.Transform, _pusher.Transform, .. BladePlacer.attachments]) part.SetParent(_horizontalSlider);
        (_horizontalOrigin, _way, _bladeOrigin) = (_horizontalSlider.Position, _horizontalSlider.Forward * lerpingDistance, _blade.LocalPosition.X);
        // The rider is no child of the frame, since he also walks by himself. The offset puts him
        // at the drop point when the frame is at its start, so he mounts without a jump.
        _engineWorkerOffset = Path.DropPoint!.Transform.Position - _horizontalOrigin;
        _engineWorker.SetToNode(Path.InputPoint!);
    }

    protected override IEnumerator Bring(HandledPackage log, float duration)
    {
        yield return Carry(_engineWorker, log, Path.DropPoint, duration * 0.02f);
        log.PutInto(LogContainer);
        yield return RotateWorker(_engineWorker.Transform, _blade.Forward, duration * 0.01f);
    }

    /// <summary>
    /// A log of 8 seconds with 4 cuts leaves 2 for each, of which the frame rolls for 1.64.
    /// </summary>
    protected override IEnumerator Saw(int cut, bool isLast, float duration)
    {
        _pusher.PlayPushAnim(left: false);
        _cranker.PlayEngineWorkAnim();
        // With all else that happens to a log, it takes the machine's time.
        yield return Over(duration * 0.82f, part =>
        {
            _horizontalSlider.Position = _horizontalOrigin + _way * part;
            _engineWorker.Transform.Position = _horizontalSlider.Position + _engineWorkerOffset;
            // Two strokes in each turn of the crank: at 0.125 the blade is bladeOffset to one
            // side, at 0.375 as far to the other. Only X is set, so the height chosen for this cut
            // stays.
            _blade.LocalPosition = _blade.LocalPosition with { X = _bladeOrigin + MathF.Sin(4 * MathF.PI * _cranker.Interplation) * bladeOffset };
            _rotator.Turn(360 * _cranker.Interplation);
        });
    }

    protected override IEnumerator GoBack(bool isLast, float duration)
    {
        // Not waited for. It takes 0.01 and the frame starts back only after 0.02, so the blade
        // has left the cut by then.
        BladePlacer.ResetBlade(duration * 0.01f);
        // Runs beside the way back of the frame. After the last cut he goes for the next log,
        // otherwise to where the frame will start again.
        Routine? walk = StartRoutine(Walk(_engineWorker, isLast ? Path.InputPoint : Path.DropPoint, duration * 0.11f));
        yield return RotateWorker(_pusher.Transform, -_way, duration * 0.02f);
        _pusher.PlayPushAnim(left: true);
        yield return Over(duration * 0.1f, part => _horizontalSlider.Position = _horizontalOrigin + _way * (1 - part));
        _pusher.PlayIdleAnim();
        yield return RotateWorker(_pusher.Transform, _way, duration * 0.02f);
        // The next cut moves the rider itself, so he must have arrived before this ends.
        yield return walk;
        // Walking has turned him, and he has to face along the blade again. After the last cut,
        // Bring does this.
        if (!isLast) yield return RotateWorker(_engineWorker.Transform, _blade.Forward, duration * 0.01f);
    }
}
