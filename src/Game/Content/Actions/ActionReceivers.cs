/// <summary>The receivers of one class of actions. They may come and go while an action is brought to them.</summary>
internal sealed class ActionReceivers
{
    // One that leaves while others are called leaves a gap, so that nobody is passed over.
    private readonly List<IActionReceiver?> _receivers = [];
    private int _calls;

    /// <summary>Adding a receiver twice changes nothing.</summary>
    public void Add(IActionReceiver receiver)
    {
        if (!_receivers.Contains(receiver)) _receivers.Add(receiver);
    }

    public void Remove(IActionReceiver receiver)
    {
        int index = _receivers.IndexOf(receiver);
        if (index < 0) return;
        if (_calls > 0) _receivers[index] = null;
        else _receivers.RemoveAt(index);
    }

    /// <summary>Hands the action to all receivers, also to those who join while it is being handed round.</summary>
    public void Receive(IAction action)
    {
        _calls++;
        try
        {
            for (int i = 0; i < _receivers.Count; i++) _receivers[i]?.ReceiveAction(action);
        }
        finally
        {
            if (--_calls == 0) _receivers.RemoveAll(static receiver => receiver == null);
        }
    }
}
