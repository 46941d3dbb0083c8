/*
 * Peels one log after another, with several movements running side by side. Work brings the log,
 * closes the gripper and waits for Peel, then sends the blade home in a routine of its own while
 * the product leaves. The flag bringPackageToOutput chooses between one carrier who does
 * everything in turn and one who fetches the next log during the peeling. The fractions of the
 * duration are matched to each other, so a change to one of them shifts what overlaps.
 */
using System.Collections;
using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>The log spins between a claw and a cranked wheel, while somebody pushes a ring along it that takes the bark off.</summary>
public sealed class MedievalPeelingMachineGen_2_3 : MedievalMachineGeneration
{
    /// <summary>Brings the log to the exit. Otherwise it stays where it was peeled, and its carrier goes for the next one meanwhile.</summary>
    public bool bringPackageToOutput = true;

    private Transform _blade = null!;
    private TurningPart _logContainer = null!, _rotator = null!, _gripper = null!;
    private MedievalWorkerMover _coolie = null!;
    private MedievalWorkerAnimator _pusher = null!;
    private MedievalEngineWorkerAnimator _engineWorker = null!;
    private Vector3 _bladeHome;

    protected override void Initialize()
    {
        base.Initialize();
        (_blade, _logContainer, _rotator, _gripper) = (Part("blade"), Turning("log_position"), Turning("rotator"), Turning("gripper"));
        (_coolie, _pusher, _engineWorker) =
            (Part<MedievalWorkerMover>("coolie"), Part<MedievalWorkerAnimator>("pusher"), Part<MedievalEngineWorkerAnimator>("engine_worker"));
        _bladeHome = _blade.Position;
        _coolie.SetToNode(Path.InputPoint!);
        _engineWorker.PlayEngineIdleAnim();
        // He and the dust then follow the blade, and only the blade has to be moved.
        _pusher.Transform.SetParent(_blade);
        Part("peeling_dust").SetParent(_blade);
    }

    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        Routine? nextOne = null;
        // A log at 1 was peeled and paid for before. It is only laid in its place, because the
        // product appears where the log is.
        if (log.Progress < 1)
        {
            log.Progress = 0;
            yield return Carry(_coolie, log, Path.DropPoint, duration * 0.15f);
            log.PutInto(_logContainer.Transform);
            // Starts at 0.15 of the duration and ends at 0.84. The next log then arrives at 0.99,
            // just when the blade, sent back at 0.75 for 0.24, is home.
            if (!bringPackageToOutput) nextOne = StartRoutine(GoForNext(duration));
            yield return Over(duration * 0.01f, RotateGripper);
            yield return Peel(log, duration * (bringPackageToOutput ? 0.48f : 0.59f));
            StartRoutine(BringBladeBack(duration));
        }
        else log.PutInto(_logContainer.Transform);
        HandledPackage product = SpawnOutputPackage(log);
        if (!bringPackageToOutput)
        {
            yield return RequestDstStorage(product, log);
            // Keeps the next log from coming while the carrier is still on his way. It is null if
            // this log was already peeled.
            yield return nextOne;
            yield break;
        }
        yield return Carry(_coolie, product, Path.OutputPoint, duration * 0.15f);
        yield return RequestDstStorage(product, log);
        // Reads the duration anew, since the speed may have changed during the wait for room.
        yield return Walk(_coolie, Path.InputPoint, GetDuration() * 0.2f);
    }

    private IEnumerator Peel(HandledPackage log, float seconds)
    {
        // The longest side of the log is the way of the blade: a size of (1, 1, 6) gives 6. It is
        // measured before the log starts to spin.
        Vector3 size = log.Package.Size, way = _logContainer.Transform.Forward * Math.Max(size.X, Math.Max(size.Y, size.Z));
        _pusher.PlayPushAnim(left: false);
        _engineWorker.PlayEngineWorkAnim();
        startFX?.Invoke();
        yield return Over(seconds, part =>
        {
            // It is done only once it is paid.
            log.Progress = Math.Min(part, 0.99f);
            _blade.Position = _bladeHome - way * part;
            RotateRotatorForNCycles(_engineWorker.Interplation);
        });
        // Set together with the gold, without a yield in between, so that no log is paid for twice
        // or left unpaid.
        log.Progress = 1;
        GiveProcessGold(log);
        stopFX?.Invoke();
        _engineWorker.PlayEngineIdleAnim();
    }

    /// <summary>When he may bring it, the blade is on its way back.</summary>
    private IEnumerator GoForNext(float duration)
    {
        yield return Walk(_coolie, Path.InputPoint, duration * 0.15f);
        yield return Wait.Seconds(duration * 0.54f);
    }

    private IEnumerator BringBladeBack(float duration)
    {
        // The start of the way back is read here, since the length of the way depended on the log.
        Vector3 end = _blade.Position;
        _pusher.PlayPushAnim(left: true);
        // Not waited for, so the gripper opens while the pusher turns round.
        Over(duration * 0.02f, part => RotateGripper(1 - part));
        yield return Over(duration * 0.02f, PusherTurnAround);
        yield return Over(duration * 0.2f, part => _blade.Position = Vector3.Lerp(end, _bladeHome, part));
        _pusher.PlayIdleAnim();
        yield return Over(duration * 0.02f, part => PusherTurnAround(1 - part));
    }

    private void RotateRotatorForNCycles(float turn)
    {
        _rotator.Turn(0, 0, 360 * turn);
        _logContainer.Turn(0, 0, 360 * turn);
    }

    private void RotateGripper(float part) => _gripper.Turn(90 * part);

    /// <summary>
    /// The angle is relative to the blade, his parent: 180 at part 0, 90 at 0.5 and 0 at 1. Called
    /// with 1 - part, it turns him back again.
    /// </summary>
    private void PusherTurnAround(float part) => _pusher.Transform.LocalEulerAngles = new(0, 180 - 180 * part, 0);
}
