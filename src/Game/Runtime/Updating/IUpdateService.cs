using System.Collections;
using Engine;
using GameFrameworkV1;

namespace Brackwen.Updating;

public interface IUpdateService
{
    /// <summary>The program is in front, and nobody blocks. Updates go on either way.</summary>
    IBool IsActive { get; }

    UpdateServiceTimeScaler TimeScaler { get; }

    void Register(UpdatePhase phase, IUpdatable updatable);
    void Unregister(UpdatePhase phase, IUpdatable updatable);
    void BlockUpdate(object blocker);
    void UnblockUpdate(object blocker);
    Routine? StartCoroutine(IEnumerator routine);
    void StopCoroutine(Routine? routine);
}

public interface IUpdatable
{
    /// <param name="currentFrameDelta">The seconds of this frame alone.</param>
    /// <param name="count">How many intervals have passed since the last call: at least 1.</param>
    /// <param name="timeUsed">The seconds that these intervals cover.</param>
    /// <param name="frameUsed">The frames that they cover.</param>
    void Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed);
}
