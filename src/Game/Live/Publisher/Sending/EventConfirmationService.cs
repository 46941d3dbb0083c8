using System.Text.Json;
using Engine;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk;

/// <summary>Remembers installations and purchases until the publisher has confirmed them. He is asked at each start.</summary>
internal sealed class EventConfirmationService(AppKnowledge knowledge, EventQueue queue)
{
    private sealed record ConfirmationResponse(string[]? confirmed_event_uuids);

    /// <summary>How long the publisher needs before it can say whether an event has arrived.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(7);

    private readonly EventLocalStorage _storage = new("confirmation.json");

    /// <summary>Keeps an event that is being sent until somebody confirms it.</summary>
    public void AddEventToConfirm(EventData data) => _storage.Change(events =>
    {
        events.RemoveAll(sent => sent.UUID == data.UUID);
        events.Add(data);
    });

    /// <summary>Forgets events that the publisher has, or doesn't want.</summary>
    public void Settle(IReadOnlyCollection<string> uuids)
    {
        _storage.Remove(sent => uuids.Contains(sent.UUID));
        queue.RemoveFromQueueByUUID(uuids);
    }

    public void Clear() => _storage.Remove(static _ => true);

    /// <summary>Asks which events have arrived. Those that the publisher doesn't know are sent again.</summary>
    public async Task ProcessEventConfirmation(WebHelper platform)
    {
        DateTime latest = WallClock.UtcNow - Patience;
        foreach (IGrouping<string, EventData> session in _storage.Events.Where(sent => !(sent.SendingTime > latest)).GroupBy(static sent => sent.Session)
            .ToArray())
        {
            byte[] list = JsonSerializer.SerializeToUtf8Bytes(new { event_uuids = session.Select(static sent => sent.UUID) });
            using WebRequest request = platform.CreatePostRequest($"{knowledge.NodePath}/batch/confirmation?session_id={Uri.EscapeDataString(session.Key)}",
                list);
            if (await request.Ask<ConfirmationResponse>() is not { } answer) return;
            string[] confirmed = answer.confirmed_event_uuids ?? [];
            Settle(confirmed);
            queue.Return(session.Where(sent => !confirmed.Contains(sent.UUID)));
        }
    }
}
