using System.Text.Json;
using Engine;

namespace Selvane.Sdk;

/// <summary>
/// Events that outlast the program. A change is written at once, but nobody waits for the disk. What was put in never changes: it may be
/// on its way there.
/// </summary>
internal sealed class EventLocalStorage
{
    private readonly Lock _gate = new();
    private readonly string _path;
    private readonly List<EventData> _events;
    private bool _willBeWritten;

    public EventLocalStorage(string fileName)
    {
        _path = Path.Combine(Files.Persistent, fileName);
        _events = Files.Read(_path, Parse) ?? [];
    }

    /// <summary>All events that are kept, the first to come first.</summary>
    public IReadOnlyList<EventData> Events => _events;

    public void Change(Action<List<EventData>> change)
    {
        lock (_gate)
        {
            change(_events);
            if (_willBeWritten) return;
            _willBeWritten = true;
        }
        Files.WriteInBackground(Write);
    }

    public void Remove(Predicate<EventData> isUnwanted)
    {
        if (_events.Exists(isUnwanted)) Change(events => events.RemoveAll(isUnwanted));
    }

    /// <summary>Numbers stay as they were written: some are too long for any other kind.</summary>
    private static List<EventData> Parse(byte[] json) =>
    [
        .. JsonSerializer.Deserialize<List<OrderedDictionary<string, object?>>>(json)!.Select(static kept => new EventData(kept.Select(static pair =>
            pair.Value is JsonElement { ValueKind: JsonValueKind.String } text ? new(pair.Key, text.GetString()) : pair))),
    ];

    /// <summary>Writes the file with all that has changed by then.</summary>
    private void Write()
    {
        EventData[] events;
        lock (_gate)
        {
            _willBeWritten = false;
            events = [.. _events];
        }
        Files.Write(_path, EventData.ToJson(events));
    }
}
