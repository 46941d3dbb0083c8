/*
 * Moves one worker by coroutine, with a package or without: Carry and Walk both run Go, which
 * turns, slides and finally aligns him with the target.
 */
using System.Collections;
using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>One person carries each package to the machine.</summary>
public abstract class CarryingMachineGeneration : MachineGeneration
{
    [Needed] public WorkerAvatar carryingWorker = null!;

    /// <summary>Holds what is carried.</summary>
    [Needed] public Transform container = null!;

    /// <summary>
    /// Not an iterator itself, so the package changes parent at the call, before the first step of
    /// the returned routine.
    /// </summary>
    protected IEnumerator Carry(HandledPackage package, Transform to, float seconds)
    {
        package.PutInto(container);
        return Go("male_bring_wood_pose", to, seconds);
    }

    protected IEnumerator Walk(Transform to, float seconds) => Go("male_walk", to, seconds);

    private IEnumerator Go(string how, Transform to, float seconds)
    {
        Transform who = carryingWorker.Transform;
        Vector3 start = who.Position;
        carryingWorker.AnimateToState(how);
        // Without a distance to cover there is no direction to turn to.
        if (to.Position != start) RotateWorker(who, to.Position - start, seconds * 0.2f);
        yield return Over(seconds, part => who.Position = Vector3.Lerp(start, to.Position, part));
        who.Rotation = to.Rotation;
        carryingWorker.AnimateToState("male_idle");
    }
}
