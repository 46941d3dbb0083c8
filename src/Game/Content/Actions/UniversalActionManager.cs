using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>
/// Brings actions at once to all who registered for their class, a base class or an interface of it, in the order in which
/// they did.
/// </summary>
public sealed class UniversalActionManager : ComposedSO
{
    [RunState] private static UniversalActionManager? _instance;

    private readonly Audience<IActionReceiver> _receivers = new(once: true);

    /// <summary>Null while there is no universe.</summary>
    public static UniversalActionManager? Instance => _instance ??= Universe.Instance?.UniversalCompositions?.UniversalActionManager;

    /// <summary>All actions of a type, to listen to. Keep what they hold, not them: they are used again. Null while there is no universe.</summary>
    public static CallbackList<T>? News<T>() where T : IAction => Instance is { } manager ? new ActionNews<T>(manager) : null;

    public static void BroadcastUniversal(IAction action) => Instance?.Broadcast(action);

    /// <summary>Receivers may come and go meanwhile: who comes hears of it, too, and who goes no longer.</summary>
    public void Broadcast(IAction action)
    {
        Type type = action.GetType();
        int last = 0;
        while (_receivers.Next(type, ref last) is { } receiver) receiver.ReceiveAction(action);
    }

    /// <summary>Registering a receiver twice changes nothing.</summary>
    public void RegisterReceiver(Type type, IActionReceiver receiver)
    {
        if (!_receivers.Has(type, receiver)) _receivers.Add(type, receiver);
    }

    public void RegisterReceiver<T>(IActionReceiver receiver) => RegisterReceiver(typeof(T), receiver);

    public void UnregisterReceiver(Type type, IActionReceiver receiver) => _receivers.Remove(type, receiver);

    public void UnregisterReceiver<T>(IActionReceiver receiver) => UnregisterReceiver(typeof(T), receiver);

    protected override void DoInitBind()
    {
        base.DoInitBind();
        _instance = this;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (_instance != null && _instance != this)
            Log.Error($"Found multiple instances of {GetType()}. {_instance} and {this}", this);
        _instance = this;
    }
}
