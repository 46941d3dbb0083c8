using Engine;
using GameEvent_2024;
using Varrow;
using Varrow.Idle;

/// <summary>How the players of an event stand, and what their places win.</summary>
public sealed class LeaderboardPopup : Popup
{
    [Needed] public LeaderboardDataLoader loader = null!;

    /// <summary>Says how long the event lasts.</summary>
    [Needed] public WorldGameEventView2 clock = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        clock.Setup(WorldGameEvent.Main);
        EndWith(clock.TearDown);
        EndWith(loader.Unload);
        if (data is Data { id: { } id }) loader.Load(id);
        else if (WorldGameEvent.Main is { IsServerEvent: true } running) loader.LoadEvent(running.ServerEventID);
        else Logger.Error<LeaderboardPopup>("Showing popup with empty LeaderboardID");
        if (World.Shown is { } world)
            UniversalActionManager.BroadcastUniversal(OpenEventLeaderboardAction.GetReusable(world));
    }

    /// <param name="id">Without one, it shows the event that runs.</param>
    public sealed record Data(string? id = null);
}
