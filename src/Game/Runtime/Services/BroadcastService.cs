using Engine;

namespace Brackwen;

/// <summary>Takes messages to those who listen to their type, a base class or an interface of it.</summary>
public sealed class BroadcastService : GameService, IBroadcastService
{
    /// <summary>All types under which each type of message is known, itself included.</summary>
    private readonly Dictionary<Type, Type[]> _broadcastTypeOneToAll = [];
    private readonly Dictionary<Type, IBroadcastSet> _broadcastTypeToDirectBroadcastSet = [];

    private interface IBroadcastSet
    {
        void CastAndBroadcast<TSent>(TSent data);
    }

    public void Register<TBrData>(IBroadcastService.Listener<TBrData> listener) where TBrData : IBroadcastData
    {
        if (!_broadcastTypeToDirectBroadcastSet.TryGetValue(typeof(TBrData), out IBroadcastSet? set))
            _broadcastTypeToDirectBroadcastSet[typeof(TBrData)] = set = new BroadcastSet<TBrData>();
        ((BroadcastSet<TBrData>)set).Register(listener);
    }

    public void Unregister<TBrData>(IBroadcastService.Listener<TBrData> listener) where TBrData : IBroadcastData
    {
        if (_broadcastTypeToDirectBroadcastSet.TryGetValue(typeof(TBrData), out IBroadcastSet? set))
            ((BroadcastSet<TBrData>)set).Unregister(listener);
    }

    public void Broadcast<TBrData>(TBrData data) where TBrData : IBroadcastData
    {
        ArgumentNullException.ThrowIfNull(data);
        foreach (Type type in GetAllBroadcastTypesFromBaseType(typeof(TBrData).IsValueType ? typeof(TBrData) : data.GetType()))
            if (_broadcastTypeToDirectBroadcastSet.TryGetValue(type, out IBroadcastSet? set)) set.CastAndBroadcast(data);
    }

    protected override Task DoInitializeAsync()
    {
        _broadcastTypeToDirectBroadcastSet.Clear();
        return Task.CompletedTask;
    }

    protected override void DoTerminate() { }

    private Type[] GetAllBroadcastTypesFromBaseType(Type type)
    {
        if (!_broadcastTypeOneToAll.TryGetValue(type, out Type[]? all))
            _broadcastTypeOneToAll[type] = all = [.. TypesOf(type).OrderBy(t => t.FullName, StringComparer.Ordinal)];
        return all;
    }

    private static IEnumerable<Type> TypesOf(Type type)
    {
        IEnumerable<Type> types = type.GetInterfaces();
        for (Type? at = type; at != null; at = at.BaseType) types = types.Append(at);
        return types.Where(typeof(IBroadcastData).IsAssignableFrom);
    }

    private sealed class BroadcastSet<TBrData> : IBroadcastSet where TBrData : IBroadcastData
    {
        private readonly List<IBroadcastService.Listener<TBrData>> _listeners = [];

        public void Register(IBroadcastService.Listener<TBrData> listener) => _listeners.Add(listener);

        public void Unregister(IBroadcastService.Listener<TBrData> listener) => _listeners.Remove(listener);

        /// <summary>Tells all present listeners. One that is added or removed meanwhile makes a difference only to the next message.</summary>
        public void CastAndBroadcast<TSent>(TSent data)
        {
            if (_listeners.Count == 0 || data is not TBrData message) return;
            List<IBroadcastService.Listener<TBrData>> listeners = Lend<List<IBroadcastService.Listener<TBrData>>>.Take();
            listeners.AddRange(_listeners);
            foreach (IBroadcastService.Listener<TBrData> listener in listeners) listener(message);
            Lend<List<IBroadcastService.Listener<TBrData>>>.Return(listeners);
        }
    }
}
