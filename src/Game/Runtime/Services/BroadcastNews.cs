using KZRA.Core.CallbackLists;

namespace Brackwen;

/// <summary>Takes messages while somebody listens.</summary>
internal sealed class BroadcastNews<T>(IBroadcastService service) : CallbackList<T> where T : IBroadcastData
{
    public override void Add(Action<T>? callback)
    {
        if (Callbacks is not { Count: > 0 }) service.Register<T>(Invoke);
        base.Add(callback);
    }

    public override void Remove(Action<T>? callback)
    {
        base.Remove(callback);
        if (Callbacks!.Count == 0) service.Unregister<T>(Invoke);
    }
}
