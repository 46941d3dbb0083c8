using System.Text.Json;
using Engine;
using Selvane.Sdk.Exceptions;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk;

/// <summary>Sends what waits, many at once. A publisher who can't take it is asked less and less often, for less, and at his other address.</summary>
internal sealed class Sender(AppKnowledge knowledge, WebHelper platform, EventQueue queue, EventConfirmationService confirmation)
{
    private sealed record ErrorDetails(string[]? event_uuids);

    /// <summary>Between two sends, in seconds.</summary>
    private const double MinSendInterval = 5, MaxSendInterval = 60, Slower = 30;

    private double _interval = MinSendInterval, _nextSend;
    private bool _isForced;

    /// <summary>Sends with the next tick, because what waits can't wait any longer.</summary>
    public void ForceSendNextTick() => _isForced = true;

    public async Task Run(CancellationToken stop)
    {
        while (true)
        {
            await MainThread.Until(() => queue.Events.Count > 0 && (_isForced || FrameTime.RealSeconds >= _nextSend) && AppKnowledge.MaySend, stop);
            _isForced = false;
            if (await SendAsync()) _interval = MinSendInterval;
            else if (_interval <= MaxSendInterval) _interval += Slower;
            _nextSend = FrameTime.RealSeconds + _interval;
        }
    }

    /// <returns>Whether the publisher has them now.</returns>
    private async Task<bool> SendAsync()
    {
        int limit = knowledge.SDKSettings.EventQueueSize / (platform.UseProxy ? 2 : 1);
        IReadOnlyList<EventData> batch = queue.GetChunk(Math.Max(limit, 1), Stamp);
        foreach (EventData data in batch.Where(static data => data.IsPrecious)) confirmation.AddEventToConfirm(data);
        using WebRequest request = platform.CreatePostRequest(
            $"{knowledge.NodePath}/batch/events?session_id={Uri.EscapeDataString(knowledge.SessionId ?? "")}", EventData.ToJson(batch));
        try
        {
            await request;
            queue.RemoveFromQueueByUUID([.. batch.Select(static data => data.UUID)]);
            platform.UseProxy = false;
            return true;
        }
        catch (WebRequestNotAuthorizedException)
        {
            // Another address knows no better.
        }
        catch (TimeoutException)
        {
            platform.UseProxy = true;
        }
        catch (WebRequestException exception)
        {
            platform.UseProxy = true;
            confirmation.Settle(FindInvalidEvents(exception.Text ?? ""));
        }
        return false;
    }

    private void Stamp(EventData data)
    {
        data.CollectAttemptNumber();
        data.SetSessionIdIfNull(knowledge.SessionId);
        data.SetPlayerIdIfNull(AppKnowledge.PlayerId);
        data.LocalizeGeneratedAt();
        data.CollectSentAt();
    }

    /// <summary>The publisher names those that he will never take.</summary>
    private static string[] FindInvalidEvents(string answer)
    {
        int start = answer.IndexOf('{', StringComparison.Ordinal);
        if (start < 0) return [];
        try
        {
            return JsonSerializer.Deserialize<ErrorDetails>(answer[start..])?.event_uuids ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }
}
