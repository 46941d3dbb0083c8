using KZRA.Core.CallbackLists;

/// <summary>Receives actions while somebody listens.</summary>
internal sealed class ActionNews<T>(UniversalActionManager manager) : CallbackList<T>, IActionReceiver where T : IAction
{
    public override void Add(Action<T>? callback)
    {
        base.Add(callback);
        manager.RegisterReceiver<T>(this);
    }

    public override void Remove(Action<T>? callback)
    {
        base.Remove(callback);
        if (Callbacks!.Count == 0) manager.UnregisterReceiver<T>(this);
    }

    void IActionReceiver.ReceiveAction(IAction action) => Invoke((T)action);
}
