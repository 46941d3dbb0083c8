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

    private readonly Dictionary<Type, ActionReceivers> _receivers = [];
    private readonly Dictionary<Type, IReadOnlyList<Type>> _registerTypes = [];
    private IReadOnlyList<Type>? _actionTypes;

    /// <summary>Null while there is no universe.</summary>
    public static UniversalActionManager? Instance => _instance ??= Universe.Instance?.UniversalCompositions?.UniversalActionManager;

    /// <summary>All actions of a type, to listen to. Keep what they hold, not them: they are used again. Null while there is no universe.</summary>
    public static CallbackList<T>? News<T>() where T : IAction => Instance is { } manager ? new ActionNews<T>(manager) : null;

    public static void BroadcastUniversal(IAction action) => Instance?.Broadcast(action);

    public void Broadcast(IAction action)
    {
        if (_receivers.TryGetValue(action.GetType(), out ActionReceivers? receivers)) receivers.Receive(action);
    }

    public void RegisterReceiver(Type type, IActionReceiver receiver)
    {
        foreach (Type actionType in GetRegisterTypes(type))
        {
            if (!_receivers.TryGetValue(actionType, out ActionReceivers? receivers)) _receivers[actionType] = receivers = new();
            receivers.Add(receiver);
        }
    }

    public void RegisterReceiver<T>(IActionReceiver receiver) => RegisterReceiver(typeof(T), receiver);

    public void UnregisterReceiver(Type type, IActionReceiver receiver)
    {
        foreach (Type actionType in GetRegisterTypes(type)) _receivers.GetValueOrDefault(actionType)?.Remove(receiver);
    }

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

    /// <summary>The classes of the actions that are of a type.</summary>
    private IReadOnlyList<Type> GetRegisterTypes(Type type)
    {
        _actionTypes ??= [.. TypeCatalog.All.Where(static known => !known.IsAbstract && known.IsAssignableTo(typeof(IAction)))];
        if (!_registerTypes.TryGetValue(type, out IReadOnlyList<Type>? types)) _registerTypes[type] = types = [.. _actionTypes.Where(type.IsAssignableFrom)];
        return types;
    }
}
