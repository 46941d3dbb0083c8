/*
 * Registers its own Invoke with the service for the first listener and unregisters it after the
 * last.
 */
using KZRA.Core.CallbackLists;

namespace Brackwen;

/// <summary>Takes messages while somebody listens.</summary>
internal sealed class BroadcastNews<T>(IBroadcastService service) : CallbackList<T> where T : IBroadcastData
{
    protected override void OnFirstAdded() => service.Register<T>(Invoke);

    protected override void OnLastRemoved() => service.Unregister<T>(Invoke);
}
