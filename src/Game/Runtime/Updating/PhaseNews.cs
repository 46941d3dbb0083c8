/*
 * Turns a phase of the update service into a callback list, registered from the first listener to
 * the last.
 */
using KZRA.Core.CallbackLists;

namespace Brackwen.Updating;

/// <summary>Is updated while somebody listens.</summary>
internal sealed class PhaseNews(IUpdateService service, UpdatePhase phase) : CallbackList<float>, IUpdatable
{
    protected override void OnFirstAdded() => service.Register(phase, this);

    protected override void OnLastRemoved() => service.Unregister(phase, this);

    /// <summary>
    /// Listeners get the time of all intervals covered: 2 for a 1-second phase that is two
    /// intervals behind.
    /// </summary>
    void IUpdatable.Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed) => Invoke(timeUsed);
}
