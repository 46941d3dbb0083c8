namespace Brackwen;

/// <summary>Takes messages to those who listen to their type, a base class or an interface of it.</summary>
public sealed class BroadcastService : GameService, IBroadcastService
{
    private Audience<Hearer> _audience = new(once: false);

    public void Register<TBrData>(IBroadcastService.Listener<TBrData> listener) where TBrData : IBroadcastData =>
        _audience.Add(typeof(TBrData), new Hearer<TBrData>(listener));

    public void Unregister<TBrData>(IBroadcastService.Listener<TBrData> listener) where TBrData : IBroadcastData =>
        _audience.Remove(typeof(TBrData), new Hearer<TBrData>(listener));

    /// <summary>Tells all present listeners. One that is added or removed meanwhile makes a difference only to the next message.</summary>
    public void Broadcast<TBrData>(TBrData data) where TBrData : IBroadcastData
    {
        ArgumentNullException.ThrowIfNull(data);
        // Small messages are structures, which leave no garbage as long as nobody asks them for their type.
        Type message = typeof(TBrData).IsValueType ? typeof(TBrData) : data.GetType();
        foreach (var seat in _audience.Hearing(message)) seat.Listener.Hear(data);
    }

    protected override Task DoInitializeAsync()
    {
        _audience = new(once: false);
        return Task.CompletedTask;
    }

    protected override void DoTerminate() { }

    private abstract record Hearer
    {
        public abstract void Hear<TSent>(TSent data);
    }

    /// <summary>Listeners of different types, side by side. Two are the same if they call the same method.</summary>
    private sealed record Hearer<TBrData>(IBroadcastService.Listener<TBrData> Listener) : Hearer where TBrData : IBroadcastData
    {
        public override void Hear<TSent>(TSent data)
        {
            if (data is TBrData message) Listener(message);
        }
    }
}
