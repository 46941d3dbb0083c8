using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Pellmark.Variant;
using Varrow.Idle;

namespace GameEvent_2024;

/// <summary>Shows a live event: when it is, and whether the player takes part. Bindings with <c>on=time</c> follow its clock.</summary>
public class WorldGameEventView2 : View<WorldGameEvent>
{
    public WorldGameEvent.EventInfo? EventInfo => Data?.info;

    /// <summary>How the event's world looks.</summary>
    public VariantConfig? AppearanceVariant => Data?.world?.AppearanceVariant;

    /// <summary>Seconds until the start.</summary>
    public double ComingTime => Live?.ComingTime ?? 0;

    /// <summary>Seconds until the end.</summary>
    public double RemainingTime => Live?.RemainingTime ?? 0;

    public bool Started => Live is { HasStarted: true };

    public bool Ended => Live is { HasEnded: true };

    public bool Joined => Live is { HasJoined: true };

    public bool Claimed => Live is { HasClaimed: true };

    public bool IsIncoming => !Started;

    public bool IsRemaining => Started && !Ended;

    /// <summary>The player is in the world of the event.</summary>
    public bool Entered => Data?.world is { } world && world == World.Shown;

    protected GameEventLiveData? Live => Data?.LiveData;

    protected override void Follow(WorldGameEvent data)
    {
        Listen(data.OnLiveDataChanged, OnLiveDataStateChanged);
        Listen(Countdown.Ticks, () => TriggerChanged("time"));
    }

    protected virtual void OnLiveDataStateChanged() => TriggerChangedAll();
}

/// <summary>Leads from what popups are given to the event itself.</summary>
public sealed class GameEventCSOView : View<GameEventCSO>
{
    public WorldGameEvent? Event => Data?.Event;
}
