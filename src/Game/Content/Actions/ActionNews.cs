using KZRA.Core.CallbackLists;

/// <summary>Receives actions while somebody listens.</summary>
internal sealed class ActionNews<T>(UniversalActionManager manager) : CallbackList<T>, IActionReceiver where T : IAction
{
    protected override void OnFirstAdded() => manager.RegisterReceiver<T>(this);

    protected override void OnLastRemoved() => manager.UnregisterReceiver<T>(this);

    void IActionReceiver.ReceiveAction(IAction action) => Invoke((T)action);
}
