/*
 * Sands one board at a time in a chain of routines. Initialize finds the parts and records where
 * they start. Work has the worker turn with the board, then starts his pushing beside Sand, which
 * moves the board, the belt and the rotators together. The board's Progress chooses the path:
 * below 1 it is sanded from the beginning, at 1 it goes straight to the end of the way and asks
 * for storage.
 */
using System.Collections;
using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Pathing;
using Varrow;

namespace Brackwen.MachineFeature_Old;

/// <summary>Boards pass through a box of sand on a belt that somebody pedals. Who pushes them in goes for the next ones meanwhile.</summary>
public sealed class MedievalSandingMachineGen_2_3 : MedievalMachineGeneration
{
    /// <summary>How far boards go, half of it before their place and half behind.</summary>
    public float lerpDistance = 11;

    /// <summary>The way after which the belt looks as before.</summary>
    public float beltScale = 1;

    /// <summary>Whoever brings the boards pushes from where they are taken, in place of walking along.</summary>
    public bool coolieDontMove;

    private readonly List<TurningPart> _rotators = [];
    private Transform _logContainer = null!, _belt = null!;
    /// <summary>
    /// _way is worked out once from lerpDistance, while the belt reads lerpDistance at each step. A
    /// change after Initialize would reach only the belt.
    /// </summary>
    private Vector3 _containerOrigin, _beltOrigin, _way;
    private OWNode _inputPoint = null!;
    private MedievalWorkerMover _coolie = null!;
    private MedievalEngineWorkerAnimator _engineWorker = null!;

    protected override void Initialize()
    {
        (_logContainer, _belt, _inputPoint) = (Part("log_position"), Part("belt"), Part<OWNode>("input_point"));
        (_coolie, _engineWorker) = (Part<MedievalWorkerMover>("coolie"), Part<MedievalEngineWorkerAnimator>("engine_worker"));
        // Each TurningPart takes the rotation it finds as its zero, so it must be made before
        // anything turns the part.
        _rotators.AddRange(Object.GetAllInChildren<Tag>().Where(static part => part.tag == "rotator")
            .Select(static part => new TurningPart(part.Transform)));
        (_containerOrigin, _beltOrigin, _way) = (_logContainer.Position, _belt.Position, _logContainer.Forward * lerpDistance);
        _coolie.SetToNode(_inputPoint);
        _engineWorker.PlayEngineIdleAnim();
    }

    protected override float GetStepScale() => GetCalmStepScale();

    protected override void OnModelShown(View model) => (model as SandingBoard)?.SetUpToSandBothFacesAtOnce();

    protected override IEnumerator Work(HandledPackage board)
    {
        // Turning with the board gets 7% of the time and sanding the rest: of 10 seconds, 0.7 and
        // 9.3.
        float duration = GetDuration(), sanding = duration * 0.93f;
        Routine? coolie = null;
        if (board.Progress < 1)
        {
            board.Progress = 0;
            board.PutInto(_coolie.Container!);
            _coolie.Animator.PlayBringAnim();
            yield return RotateWorker(_coolie.Transform, _way, duration * 0.07f);
            // Not waited for here, so that he moves while the board is sanded. Of 10 seconds,
            // PushIn plans 4.65 for pushing and 1 for the way back, less than the 9.3 of sanding.
            coolie = StartRoutine(coolieDontMove ? PushOnTheSpot(sanding, duration * 0.07f) : PushIn(sanding * 0.5f, duration * 0.1f));
            board.PutInto(_logContainer);
            yield return Sand(board, sanding);
        }
        else
        {
            board.PutInto(_logContainer);
            LerpLogContainer(1);
        }
        yield return RequestDstStorage(SpawnOutputPackage(board), board);
        // Work must not end while he is still on his way.
        if (coolie != null) yield return coolie;
    }

    private IEnumerator Sand(HandledPackage board, float seconds)
    {
        _engineWorker.PlayEngineWorkAnim();
        startFX?.Invoke();
        yield return Over(seconds, part =>
        {
            // Stays below 1 until the loop is over, because at 1 Work skips both the sanding and
            // the gold.
            board.Progress = Math.Min(part, 0.99f);
            LerpLogContainer(part);
            // Follows the pedals: a quarter of the clip gives 90 degrees from the first rotation.
            foreach (TurningPart rotator in _rotators) rotator.Turn(360 * _engineWorker.Interplation);
            // The remainder keeps the belt within one beltScale of its origin: 11 * 0.25 % 1 is
            // 0.75. beltScale must not be 0.
            _belt.Position = _beltOrigin + _logContainer.Forward * (lerpDistance * part % beltScale);
        });
        board.Progress = 1;
        GiveProcessGold(board);
        stopFX?.Invoke();
        _engineWorker.PlayEngineIdleAnim();
    }

    private IEnumerator PushIn(float pushing, float returning)
    {
        Vector3 start = _coolie.Transform.Position;
        _coolie.Animator.PlayPushForwardAnim();
        // Half the way in half the sanding time is the board's own speed, so he stays right behind
        // it.
        yield return Over(pushing, part => _coolie.Transform.Position = start + _way * (part / 2));
        yield return Walk(_coolie, _inputPoint, returning);
    }

    private IEnumerator PushOnTheSpot(float sanding, float turning)
    {
        _coolie.Animator.PlayPushForwardAnim();
        // Of 9.3 seconds he pushes for 0.93 and stands for 6.51, so the turn back also fits in
        // before the board is through.
        yield return Wait.Seconds(sanding * 0.1f);
        _coolie.Animator.PlayIdleAnim();
        yield return Wait.Seconds(sanding * 0.7f);
        yield return RotateWorker(_coolie.Transform, -_way, turning);
    }

    private void LerpLogContainer(float part) => _logContainer.Position = _containerOrigin + _way * (part - 0.5f);
}
