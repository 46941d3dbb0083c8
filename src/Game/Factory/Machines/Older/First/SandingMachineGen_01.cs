/*
 * Work takes one board from bench to storage, and Progress decides where it starts. Below 1 the
 * board is carried in and sanded from the beginning; at 1 only the output is left to do. Sand
 * drives worker and tool together and sets Progress.
 */
using System.Collections;
using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>One person lays boards on a bench and sands them by hand, first one side, then the other.</summary>
public sealed class SandingMachineGen_01 : CarryingMachineGeneration
{
    /// <summary>Seen only at work.</summary>
    [Needed] public Transform sander = null!;

    [Needed] public Transform inport = null!, outport = null!, workingBaseContainer = null!, workingBasePoint = null!, startSandingPoint = null!,
        middlePoint = null!;

    public DesignerEvent? startFX, stopFX;

    protected override void Initialize() => sander.Object.Active = false;

    protected override IEnumerator Work(HandledPackage board)
    {
        float duration = GetDuration();
        if (board.Progress < 1)
        {
            board.Progress = 0;
            yield return Carry(board, workingBasePoint, duration * 0.12f);
            board.PutInto(workingBaseContainer);
            yield return Walk(startSandingPoint, duration * 0.04f);
            yield return Sand(board, duration * 0.6f);
        }
        HandledPackage product = SpawnOutputPackage(board);
        yield return Carry(product, outport, duration * 0.1f);
        yield return RequestDstStorage(product, board);
        yield return Walk(middlePoint, duration * 0.07f);
        yield return Walk(inport, duration * 0.07f);
    }

    private IEnumerator Sand(HandledPackage board, float seconds)
    {
        Transform who = carryingWorker.Transform;
        // As far behind the middle as it began before it
        Vector3 start = who.Position, away = sander.Position - start;
        // Twice his distance to the middle along Forward: starting 1.5 before it, the dot product
        // is -1.5 and the way is 3 forwards.
        Vector3 way = Transform.Forward * (-2 * Vector3.Dot(start - workingBaseContainer.Position, Transform.Forward));
        sander.Object.Active = true;
        carryingWorker.AnimateToState("male_danh_bong");
        startFX?.Invoke();
        yield return Over(seconds, part =>
        {
            // Stays below 1 until the stroke is over, since Work takes 1 as sanded and would skip
            // the rest.
            board.Progress = Math.Min(part, 0.99f);
            // There and back: the factor is 0.5 at part 0.25, 1 at 0.5, and 0 again at 1, so he
            // ends where he began.
            who.Position = start + way * (1 - Math.Abs(1 - 2 * part));
            sander.Position = who.Position + away;
        });
        stopFX?.Invoke();
        sander.Object.Active = false;
        board.Progress = 1;
        GiveProcessGold(board);
    }
}
