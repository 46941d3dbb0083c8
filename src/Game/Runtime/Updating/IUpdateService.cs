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
