using System.Collections;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen.Updating;

public interface IUpdateService
{
    /// <summary>The program is in front, and nobody blocks. Updates go on either way.</summary>
    IBool IsActive { get; }

    UpdateServiceTimeScaler TimeScaler { get; }

    void Register(UpdatePhase phase, IUpdatable updatable);
    void Unregister(UpdatePhase phase, IUpdatable updatable);

    /// <summary>A phase to listen to, with the seconds since the last time: <c>Listen(service.Every(UpdatePhase.Normal_1s), Check)</c>.</summary>
    CallbackList<float> Every(UpdatePhase phase) => new PhaseNews(this, phase);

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
