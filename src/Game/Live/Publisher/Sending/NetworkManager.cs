using System.Globalization;
using Engine;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk;

/// <summary>Keeps in touch with the publisher. The game waits for none of it, and events wait on disk until he has them.</summary>
internal sealed class NetworkManager
{
    private sealed record SessionData(string? player_id, string? node_id, string? session_id);

    /// <summary>The number of tries after which a session begins without the publisher.</summary>
    private const int ConnectTries = 2;

    /// <summary>In seconds.</summary>
    private const double ConnectPause = 2, ReconnectPause = 60;

    private readonly SelvaneSdkRoot _root;
    private readonly AppKnowledge _knowledge;
    private readonly EventQueue _queue = new();
    private readonly EventConfirmationService _confirmation;
    private WebHelper? _platform;
    private Sender? _sender;

    public NetworkManager(SelvaneSdkRoot root)
    {
        (_root, _knowledge) = (root, root.AppKnowledge);
        _confirmation = new(_knowledge, _queue);
    }

    public IReadOnlyList<EventData> Waiting => _queue.Events;

    /// <summary>A session has begun, whether or not the publisher has answered.</summary>
    public bool Initialized { get; private set; }

    public async Task Start(CancellationToken stop)
    {
        for (int tries = 1; !await Connect(stop); tries++)
        {
            if (tries == ConnectTries)
            {
                _knowledge.SessionId ??= Guid.NewGuid().ToString();
                Initialized = true;
            }
            await MainThread.RealSeconds(tries < ConnectTries ? ConnectPause : ReconnectPause, stop);
        }
        Initialized = true;
        // What he has already must not be sent again.
        await _confirmation.ProcessEventConfirmation(_platform!);
        _sender = new(_knowledge, _platform!, _queue, _confirmation);
        await _sender.Run(stop);
    }

    /// <summary>Asks for a session. Without an answer the old one goes on.</summary>
    public async Task<bool> RequestSession()
    {
        if (_platform == null || !AppKnowledge.MaySend) return false;
        _root.SessionStartTime = WallClock.UtcNow;
        using WebRequest request = _platform.CreatePostRequest("start", _root.EventFactory.GetStartEvent().ToJson());
        if (await request.Ask<SessionData>() is not { player_id.Length: > 0, node_id.Length: > 0, session_id.Length: > 0 } session) return false;
        _knowledge.SetPlayerAndSessionIds(session.player_id, session.node_id, session.session_id);
        _root.StartServerTime = DateTime.TryParse(request.Header("Date"), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out DateTime time)
            ? time
            : WallClock.UtcNow;
        return true;
    }

    /// <param name="forced">Sends the event soon, without waiting for more events.</param>
    /// <returns>False if the player has not agreed to reports.</returns>
    public bool SendEvent(EventData data, bool forced)
    {
        if (!AppKnowledge.MayKeep)
        {
            _queue.Clear();
            _confirmation.Clear();
            return false;
        }
        _queue.Enqueue(data);
        if (forced) _sender?.ForceSendNextTick();
        return true;
    }

    private async Task<bool> Connect(CancellationToken stop)
    {
        await MainThread.Until(static () => AppKnowledge.MaySend, stop);
        string[] addresses = _knowledge.Endpoints.PlatformUris;
        if (await AddressSelector.SelectAddress(addresses) is not { } address) return false;
        _platform = new(_knowledge, address, addresses.ElementAtOrDefault(1));
        return await RequestSession();
    }
}
