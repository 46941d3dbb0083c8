/*
 * Moves a log back and forth past the blades and hands over what comes of it. Initialize notes the
 * places from which the movement is measured. Work then runs once for each log and leaves the
 * pushing to Cant, which in each frame sets the log, the one who pushes it and the blades. The
 * blades are moved by a MedievalCantingMechanism, which needs its Setup before the first Run. The
 * log's Progress decides whether it is pushed at all or goes straight to the exit.
 */
using System.Collections;
using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;

namespace Brackwen.MachineFeature_Old;

/// <summary>Two people push a log past the blades, there and back, twice. Each pushes one half of the way.</summary>
public sealed class MedievalCantingMachineGen_2_3 : MedievalMachineGeneration
{
    /// <summary>
    /// Must be a multiple of 4, the length of Stops. Only then does the log end at spot 0, next to
    /// the one who carries it off, with the pusher back in the middle.
    /// </summary>
    private const int Halves = 8;

    /// <summary>Where the log is after each half of a pass, between its two spots.</summary>
    private static readonly float[] Stops = [0, 0.5f, 1, 0.5f];

    /// <summary>The part of the time that the log is carried, or the carrier walks.</summary>
    public float runningOverProcessing = 0.35f;

    /// <summary>How the blades move.</summary>
    [Needed] public MedievalCantingMechanism mechanism = null!;

    private Transform _logContainer = null!;
    private Vector3 _logSpot0, _logSpot1, _mainWorkerOffset, _pusherOffset;
    private MedievalWorkerMover _mainWorker = null!;
    private MedievalWorkerAnimator _pusher = null!;
    private MedievalEngineWorkerAnimator _engineWorker = null!;

    protected override void Initialize()
    {
        // Comes first, because it finds Path, which the lines below use.
        base.Initialize();
        (_logContainer, _logSpot0, _logSpot1) = (Part("log_position"), Part("log_spot_0").Position, Part("log_spot_1").Position);
        (_mainWorker, _pusher, _engineWorker) =
            (Part<MedievalWorkerMover>("main_worker"), Part<MedievalWorkerAnimator>("pusher"), Part<MedievalEngineWorkerAnimator>("engine_worker"));
        _mainWorker.SetToNode(Path.InputPoint!);
        _engineWorker.PlayEngineIdleAnim();
        mechanism.Setup(this);
        // The carrier arrives at the drop point while the log starts at spot 0, so with this
        // offset he does not jump when he begins to push.
        _mainWorkerOffset = Path.DropPoint!.Transform.Position - _logSpot0;
        _pusherOffset = _pusher.Transform.Position - _logSpot1;
        // His first push begins halfway, so he waits there. The offset had to be measured before
        // he is moved.
        _pusher.Transform.Position = Vector3.Lerp(_logSpot0, _logSpot1, 0.5f) + _pusherOffset;
        TurnToLog(_pusher, _pusherOffset, 0);
    }

    /// <summary>
    /// Runs when the log is shown, before Work starts. A model of another type is left as it is.
    /// </summary>
    protected override void OnModelShown(View model) => (model as SquareMillingLog)?.VerticalBlade = mechanism is MedievalCantingMechanismGen_3;

    protected override IEnumerator Work(HandledPackage log)
    {
        // With runningOverProcessing at 0.35, the shares are 0.07 for bringing, 0.65 for pushing,
        // 0.14 for carrying off and 0.14 for walking back, which makes 1.
        float duration = GetDuration();
        // A log whose pushing was broken off starts again from 0. One that has reached 1 is paid
        // for already and only has to leave.
        if (log.Progress < 1)
        {
            log.Progress = 0;
            yield return Carry(_mainWorker, log, Path.DropPoint, duration * runningOverProcessing * 0.2f);
            log.PutInto(_logContainer);
            yield return Cant(log, duration * (1 - runningOverProcessing));
        }
        HandledPackage product = SpawnOutputPackage(log);
        yield return Carry(_mainWorker, product, Path.OutputPoint, duration * runningOverProcessing * 0.4f);
        yield return RequestDstStorage(product, log);
        // The duration is read again, since the wait for room may have been long and the speed may
        // have changed.
        yield return Walk(_mainWorker, Path.InputPoint, GetDuration() * runningOverProcessing * 0.4f);
    }

    private IEnumerator Cant(HandledPackage log, float seconds)
    {
        _engineWorker.PlayEngineWorkAnim();
        startFX?.Invoke();
        for (int half = 0; half < Halves; half++)
        {
            // In each four halves the main worker pushes 0 to 0.5, the pusher 0.5 to 1 and back to
            // 0.5, and the main worker 0.5 to 0. So each stays on his own side of the middle.
            bool isBack = half / 2 % 2 == 1, isMainWorker = half % 4 is 0 or 3;
            (MedievalWorkerAnimator who, Vector3 offset) = isMainWorker ? (_mainWorker.Animator, _mainWorkerOffset) : (_pusher, _pusherOffset);
            (float from, float to) = (Stops[half % 4], Stops[(half + 1) % 4]);
            // Not waited for: the turn takes 0.015 of the time and the half 0.125, so he turns
            // while he pushes.
            RotateWorker(who.Transform, (_logSpot1 - _logSpot0) * (isBack ? -1 : 1), seconds * 0.015f);
            // With the side to the log
            who.PlayPushAnim(left: isMainWorker != isBack);
            yield return Over(seconds / Halves, part =>
            {
                _logContainer.Position = Vector3.Lerp(_logSpot0, _logSpot1, from + (to - from) * part);
                who.Transform.Position = _logContainer.Position + offset;
                mechanism.Run(_engineWorker.Interplation);
                // In the middle of half 3 this is 3.5 / 8 = 0.4375. It stays below 1 until the
                // gold is given, so that a log left earlier is not taken for a finished one.
                log.Progress = Math.Min((half + part) / Halves, 0.99f);
            });
            who.PlayIdleAnim();
            TurnToLog(who, offset, seconds * 0.015f);
        }
        // Nothing yields between this and the gold, so the log cannot be left finished but unpaid.
        log.Progress = 1;
        GiveProcessGold(log);
        stopFX?.Invoke();
        _engineWorker.PlayEngineIdleAnim();
    }

    /// <summary>
    /// Takes out the part of the offset that runs along the log's way, so that he looks straight
    /// across. With a way along Z and an offset of (2, 0, 1), he faces (-2, 0, 0).
    /// </summary>
    private void TurnToLog(MedievalWorkerAnimator who, Vector3 offset, float seconds) =>
        RotateWorker(who.Transform, Vector3.ProjectOnPlane(-offset, _logSpot1 - _logSpot0), seconds);
}

/// <summary>Turns the blades of a machine with its engine.</summary>
public abstract class MedievalCantingMechanism : SceneComponent
{
    private TurningPart _rotator = null!;

    protected Transform Blade { get; private set; } = null!;

    /// <summary>
    /// Part throws if the machine lacks one of the two tags.
    /// </summary>
    public virtual void Setup(MachineGeneration machine) => (_rotator, Blade) = (new(machine.Part("rotator")), machine.Part("blade"));

    /// <param name="t">From 0 to 1 in each turn of the engine.</param>
    public virtual void Run(float t) => _rotator.Turn(360 * t);
}

/// <summary>Round blades turn with the engine.</summary>
public sealed class MedievalCantingMechanismGen_2 : MedievalCantingMechanism
{
    private TurningPart _blade = null!;

    public override void Setup(MachineGeneration machine)
    {
        base.Setup(machine);
        // Only possible after the base call, which finds Blade.
        _blade = new(Blade);
    }

    public override void Run(float t)
    {
        base.Run(t);
        _blade.Turn(360 * t);
    }
}

/// <summary>Upright blades go up and down on a beam that rocks, twice in each turn.</summary>
public sealed class MedievalCantingMechanismGen_3 : MedievalCantingMechanism
{
    private const float Stroke = 0.5f;

    public float armLength = 2;

    private Transform _verticalArm = null!;
    private TurningPart _horizontalArm = null!;
    private Vector3 _bladeOrigin, _verticalArmOrigin;

    public override void Setup(MachineGeneration machine)
    {
        base.Setup(machine);
        (_verticalArm, _horizontalArm) = (machine.Part("vertical_arm"), new(machine.Part("horizontal_arm")));
        (_bladeOrigin, _verticalArmOrigin) = (Blade.Position, _verticalArm.Position);
    }

    public override void Run(float t)
    {
        base.Run(t);
        // Two full swings in each turn: 1 at t = 0.125, -1 at 0.375, and 0 again at 0.5.
        float up = MathF.Sin(4 * MathF.PI * t);
        Blade.Position = _bladeOrigin + Vector3.Up * (up * Stroke);
        _verticalArm.Position = _verticalArmOrigin + Vector3.Up * up;
        // Tilts in proportion to the swing. With an arm of 2 the largest angle is asin(0.5 /
        // 2.06), about 14 degrees, reached when the blade is 0.5 and the vertical arm 1 away from
        // where they began.
        _horizontalArm.Turn(0, 0, -up * float.RadiansToDegrees(MathF.Asin(Stroke / MathF.Sqrt(Stroke * Stroke + armLength * armLength))));
    }
}
