/*
 * Reports the course of live events that have a world, and the button that leads to them. The
 * values come from CompoundParams for the event's own world, so they hold even while another world
 * is shown. Start and finish drop the level; progress sets it.
 */
using Engine;
using Varrow.Idle;

namespace Varrow;

// Live events with a world of their own.
public static partial class Analytics
{
    /// <summary>
    /// Holds the ID of the last event whose button was told as seen, and no earlier ones.
    /// </summary>
    private const string CurrentLteKey = "analytics_current_lte";

    public static void OnLteStarted(World world)
    {
        LogEventUnique(ClientFlags.Appsflyer, "first_LTE", Add(BasicParams(), [("LTE_name", world.DebugName)]));
        LogEvent(ClientFlags.AllButCorvannisMeridel, "started_LTE", WithoutLevel(world));
    }

    public static void OnLteFinished_New(WorldGameEvent ev) => LogEvent(ClientFlags.AllButCorvannisMeridel, "finished_LTE", WithoutLevel(ev.world));

    public static void OnLteProgress_New(WorldGameEvent evt, int milestoneNumber)
    {
        // The given number replaces the LTE_level that CompoundParams took from the world.
        Dictionary<string, string> values = Add(CompoundParams(evt.world), [("LTE_level", Write(milestoneNumber)), ("money", Write(evt.CashAcquired))]);
        values.Remove("progress");
        LogEvent(ClientFlags.AllButCorvannisMeridel, "progress_LTE", values);
    }

    /// <summary>Tells that the button was seen, once for each run of an event.</summary>
    public static void OnLteButtonShown(WorldGameEvent? gameEvent)
    {
        // For the IDs A, A, B this tells A and B once each; an empty ID is never told.
        if (gameEvent?.LiveData is not { ID: not "" } live || live.ID == Preferences.GetText(CurrentLteKey)) return;
        Preferences.SetText(CurrentLteKey, live.ID);
        TellButton("show", live);
    }

    public static void OnLteButtonClicked(WorldGameEvent? gameEvent)
    {
        if (gameEvent?.LiveData is { } live) TellButton("click", live);
    }

    /// <summary>
    /// The action is also a key of its own, as in show = "1". The start is checked first, so an
    /// event that has not begun is always "timer".
    /// </summary>
    private static void TellButton(string action, GameEventLiveData live) => Tell(ClientFlags.AppsflyerAndFirebase, "lte_button",
        ("action", action), (action, "1"), ("event_state", !live.HasStarted ? "timer" : live.HasEnded ? "prizes" : "active"));

    private static Dictionary<string, string> WithoutLevel(World? world)
    {
        Dictionary<string, string> values = CompoundParams(world);
        values.Remove("LTE_level");
        return values;
    }
}
