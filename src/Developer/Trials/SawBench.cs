/*
 * Runs one endless routine: Work clones the log, cuts the clone from the top down, and hands each
 * board to Carry, which returns once the worker has brought it to the pile. The log itself stays
 * whole as the pattern for the next clone.
 */
using System.Collections;
using Engine;
using Quenlatch.Components;
using Quenlatch.Tools;

/// <summary>Saws one log after the other into boards, which a worker carries away.</summary>
public sealed class SawBench : SceneComponent
{
    [Needed] public SceneObject log = null!;
    [Needed] public BySpeedMovement worker = null!;

    /// <summary>The look of the cut faces.</summary>
    [Needed] public Material cutWood = null!;
    public int boards = 4;

    /// <summary>Where the boards go, in the world.</summary>
    public Vector3 pile;

    protected override void OnStarted() => StartRoutine(Work());

    private IEnumerator Work()
    {
        while (true)
        {
            SceneObject sawn = log.Clone(Object);
            // Measured once before the first cut, so that all heights refer to the whole log.
            Box box = SceneRenderer.BoxAround(sawn);
            for (int board = boards - 1; board >= 0; board--)
            {
                yield return Wait.Seconds(0.6);
                SceneObject cut = sawn;
                // The last board is what remains and needs no cut.
                if (board > 0)
                {
                    // With four boards the cuts lie at 0.25, 0 and -0.25 of the height from the
                    // center.
                    Vector3 at = box.Center + Vector3.Up * box.Size.Y * (board / (float)boards - 0.5f);
                    if (MeshCutter.Cut(sawn, at, Vector3.Up, keepRightSide: true, cutWood)[1] is not { } slab) break;
                    cut = slab;
                }
                yield return Carry(cut);
            }
        }
    }

    private IEnumerator Carry(SceneObject board)
    {
        Vector3 home = worker.Transform.Position;
        bool isThere = false;
        board.Transform.TweenJump(board.Transform.Position + new Vector3(4, 0, 0), 2, 0.5f);
        // As long as the jump, so the worker heads for where the board has landed.
        yield return Wait.Seconds(0.5);
        worker.MoveToTarget(board.Transform.Position, () => isThere = true, faceDirection: true);
        yield return Wait.Until(() => isThere);
        board.Transform.SetParent(worker.Transform);
        // Still true from the first walk; without this the next wait would end at once.
        isThere = false;
        worker.MoveToTargetThenRotate(pile, Vector3.Zero, () => isThere = true);
        yield return Wait.Until(() => isThere);
        board.Destroy();
        worker.MoveToTarget(home, faceDirection: true);
    }
}
