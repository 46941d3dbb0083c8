using Engine;

namespace Selvane.Sdk;

/// <summary>What the publisher hasn't got yet. It stays until he has it, but a long time without him must cost nothing.</summary>
internal sealed class EventQueue
{
    private const int Capacity = 1000, LongestDays = 14;

    private readonly EventLocalStorage _storage = new("_eventStash");

    public EventQueue() => _storage.Remove(static kept => (WallClock.UtcNow - kept.GenerationTime)?.Days >= LongestDays);

    public IReadOnlyList<EventData> Events => _storage.Events;

    public void Enqueue(EventData data) => _storage.Change(events =>
    {
        // Only the latest heartbeat says how the game is doing.
        if (data.Name == EventData.HeartBeat) events.RemoveAll(static waiting => waiting.Name == EventData.HeartBeat);
        events.Add(data);
        if (events.Count > Capacity && events.Where(static waiting => !waiting.IsPrecious).MinBy(static waiting => waiting.GenerationTime) is { } oldest)
            events.Remove(oldest);
    });

    /// <summary>Puts back what is not here.</summary>
    public void Return(IEnumerable<EventData> sent)
    {
        HashSet<string> waiting = [.. Events.Select(static data => data.UUID)];
        foreach (EventData data in sent)
            if (waiting.Add(data.UUID)) Enqueue(data);
    }

    /// <summary>The events to send next. They move to the end of the queue, so that one which the publisher can't take holds up no others.</summary>
    /// <param name="stamp">Changes them before they are sent.</param>
    public IReadOnlyList<EventData> GetChunk(int limit, Action<EventData> stamp)
    {
        List<EventData> chunk = [.. Events.Take(limit).Select(static waiting => new EventData(waiting))];
        chunk.ForEach(stamp);
        _storage.Change(events =>
        {
            events.RemoveRange(0, chunk.Count);
            events.AddRange(chunk);
        });
        return chunk;
    }

    public void RemoveFromQueueByUUID(IReadOnlyCollection<string> uuids) => _storage.Remove(waiting => uuids.Contains(waiting.UUID));

    public void Clear() => _storage.Remove(static _ => true);
}
