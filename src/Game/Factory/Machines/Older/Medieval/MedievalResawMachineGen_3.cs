/*
 * Supplies the movements for a saw that stands still while the log slides. Even cuts move the log
 * one way and odd cuts the other, so nothing has to be brought back between them. Saw splits each
 * cut between the two people, and Slide moves the log and one of them together. The water wheel,
 * the blade and the water run apart from this in OnUpdate, whether there is a log or not.
 */
using System.Collections;
using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>Water turns a blade, and two people slide the log past it: one pushes, then the other pulls.</summary>
public sealed class MedievalResawMachineGen_3 : MedievalResawMachineGenBase
{
    /// <summary>How far the log goes in a cut.</summary>
    public float lerpDistance = 2;

    /// <summary>The way after which the water looks as before.</summary>
    public float waveHeight = 1;

    private TurningPart _rotator = null!, _blade = null!;
    private Transform _water = null!;
    private Vector3 _containerOrigin, _waterOrigin, _way;
    private MedievalWorkerMover _first = null!, _second = null!;
    /// <summary>
    /// The part of a turn that has passed, from 0 to just under 1. A turn takes 4 seconds at the
    /// first speed level, 2.5 halfway and 1 at the last.
    /// </summary>
    private float _turn;

    protected override void Initialize()
    {
        base.Initialize();
        (_rotator, _blade, _water) = (Turning("rotator"), Turning("blade"), Part("water_flow"));
        (_first, _second) = (Part<MedievalWorkerMover>("pusher_01"), Part<MedievalWorkerMover>("pusher_02"));
        (_containerOrigin, _waterOrigin, _way) = (LogContainer.Position, _water.Position, -LogContainer.Forward * lerpDistance);
        _first.SetToNode(Path.InputPoint!);
        _second.SetToNode(Path.OutputPoint!);
    }

    protected override float GetStepScale() => GetCalmStepScale();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // GetSpeedScale needs Data.
        if (Data == null) return;
        // Water never rests.
        _turn = (_turn + FrameTime.Step / float.Lerp(4, 1, Math.Clamp(GetSpeedScale() - 1, 0, 1))) % 1;
        _rotator.Turn(360 * _turn);
        // Two whole turns for one of the rotator, so nothing jumps when _turn starts again at 0.
        _blade.Turn(0, 720 * _turn);
        _water.Position = _waterOrigin + Vector3.Down * (waveHeight * _turn);
    }

    protected override IEnumerator Bring(HandledPackage log, float duration)
    {
        log.PutInto(_first.Container!);
        _first.Animator.PlayBringAnim();
        // He stands at the input point already and only turns. With 0.02 here, and 0.01 for the
        // blade and twice 0.485 in each cut, the time of the log is used up.
        yield return RotateWorker(_first.Transform, _way, duration * 0.02f);
        log.PutInto(LogContainer);
    }

    protected override IEnumerator Saw(int cut, bool isLast, float duration)
    {
        // Cut 0 goes from 0 to 1: the first pushes to 0.5, the second pulls on. Cut 1 goes from 1
        // to 0 with the roles swapped.
        bool isBack = cut % 2 == 1;
        (MedievalWorkerMover pusher, MedievalWorkerMover puller) = isBack ? (_second, _first) : (_first, _second);
        pusher.Animator.PlayPushForwardAnim();
        yield return Slide(pusher, isBack ? 1 : 0, 0.5f, duration * 0.485f);
        pusher.Animator.PlayIdleAnim();
        // He is done after his push and leaves while the other still pulls. If the last cut goes
        // back, his pull ends where he began, and he needs no walk.
        if (isLast && !isBack) StartRoutine(Walk(_first, Path.InputPoint, duration * 0.11f));
        puller.Animator.PlayPullBackwardAnim();
        yield return Slide(puller, 0.5f, isBack ? 0 : 1, duration * 0.485f);
        puller.Animator.PlayIdleAnim();
    }

    protected override IEnumerator GoBack(bool isLast, float duration)
    {
        // Not waited for: with the next log his turn comes only in the second half of the first
        // cut.
        if (isLast) StartRoutine(Walk(_second, Path.OutputPoint, duration * 0.11f));
        yield break;
    }

    /// <summary>One of them moves along with the log.</summary>
    private Routine? Slide(MedievalWorkerMover who, float from, float to, float seconds)
    {
        // Measured anew for each slide, so he starts from wherever he stands.
        Vector3 offset = who.Transform.Position - GetLogPlace(from);
        return Over(seconds, part =>
        {
            LogContainer.Position = GetLogPlace(float.Lerp(from, to, part));
            who.Transform.Position = LogContainer.Position + offset;
        });
    }

    /// <summary>
    /// The container's first place is the middle of the way. With a distance of 2, part 0 is 1
    /// before it and part 1 is 1 beyond.
    /// </summary>
    private Vector3 GetLogPlace(float part) => _containerOrigin + _way * (part - 0.5f);
}
