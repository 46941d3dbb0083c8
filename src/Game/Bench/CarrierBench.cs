/*
 * Runs an endless round of four steps, each starting the next through a callback: Bring, Work,
 * TakeAway, Return, and Bring again. OnStarted finds the parts by tag and starts the first round.
 * OnUpdate turns the log only while _isTurning is set, which Work and TakeAway switch.
 */
using Engine;
using OstrelExtra.Pathing;
using Varrow;

namespace Brackwen.MachineFeature_Old;

/// <summary>Stands on a machine to which one log after the other is carried. It turns there by hand, and is carried away.</summary>
public sealed class CarrierBench : SceneComponent
{
    /// <summary>
    /// One object serves for all logs: it is hidden on the way back and shown again at the input.
    /// </summary>
    [Needed] public Transform log = null!;

    /// <summary>For one log.</summary>
    public float seconds = 10;

    /// <summary>
    /// These are filled in OnStarted, before Bring, which needs them at once.
    /// </summary>
    private MedievalMachinePathInfo _way = null!;
    private MedievalWorkerMover _carrier = null!;
    private MedievalWorkerAnimator _carrierMoves = null!;
    private MedievalEngineWorkerAnimator _cranker = null!;
    private Transform _logPlace = null!, _wheel = null!;
    private bool _isTurning;

    protected override void OnStarted()
    {
        _way = Object.GetInChildren<MedievalMachinePathInfo>()!;
        _carrier = Part("coolie").Get<MedievalWorkerMover>()!;
        _carrierMoves = _carrier.Object.Get<MedievalWorkerAnimator>()!;
        _cranker = Part("engine_worker").Get<MedievalEngineWorkerAnimator>()!;
        _logPlace = Part("log_position").Transform;
        _wheel = Part("rotator").Transform;
        _carrier.SetToNode(_way.InputPoint!);
        Bring();
    }

    protected override void OnUpdate()
    {
        // The log's place and the wheel share one angle: at 0.25 they stand at 90 degrees.
        if (_isTurning) _logPlace.LocalEulerAngles = _wheel.LocalEulerAngles = new(0, 180, _cranker.Interplation * 360);
    }

    private SceneObject Part(string tag) => Tag.Find(Object, tag)!;

    private void Bring()
    {
        log.Object.Active = true;
        Carry(_way.DropPoint!, 0.15f, Work);
    }

    private void Work()
    {
        log.SetParent(_logPlace, keepWorldPlace: false);
        _carrierMoves.PlayIdleAnim();
        _cranker.PlayEngineWorkAnim();
        _isTurning = true;
        // The shares of a round add up to one: 0.15 in, 0.5 turning, 0.15 out and 0.2 back. With
        // 10 seconds that is 1.5, 5, 1.5 and 2.
        this.Delay(seconds * 0.5f, TakeAway);
    }

    private void TakeAway()
    {
        _isTurning = false;
        _cranker.PlayEngineIdleAnim();
        Carry(_way.OutputPoint!, 0.15f, Return);
    }

    private void Return()
    {
        log.Object.Active = false;
        _carrierMoves.PlayRunAnim();
        _carrier.MoveTo(_way.InputPoint!, seconds * 0.2f, Bring);
    }

    private void Carry(OWNode to, float share, Action then)
    {
        // Without keeping its world place, the log moves along to the carrier's container.
        log.SetParent(_carrier.Container, keepWorldPlace: false);
        _carrierMoves.PlayBringAnim();
        _carrier.MoveTo(to, seconds * share, then);
    }
}
