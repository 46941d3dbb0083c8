using KZRA.Core.MVC;
using OstrelExtra.Composition;

namespace EventButton;

/// <summary>A live event with the board game that belongs to it, for a button beside the world.</summary>
public sealed class EventButtonCSO : ComposedSO
{
    public WorldGameEvent? gameEvent;

    /// <summary>A roll waits that costs nothing.</summary>
    public BoolCSO? hasFreeDice;

    /// <summary>How many dice the player has.</summary>
    public RewardCountCSO? diceCountCSO;

    public WorldGameEvent? GameEvent => gameEvent;

    public BoolCSO? HasFreeDiceCSO => hasFreeDice;

    public RewardCountCSO? DiceCountCSO => diceCountCSO;
}

/// <summary>Hands its parts on: whether the button is there is known to the view of the event.</summary>
public sealed class EventButtonCSOView : View<EventButtonCSO>
{
    public WorldGameEvent? Event => Data?.GameEvent;

    public string MilestoneProgressText => Event is { } shown ? $"{shown.CurrMileIndex}/{shown.MilestoneCount}" : "";

    /// <summary>The player takes part at the moment.</summary>
    public bool ShouldShowMoreInfo => Event?.LiveData is { HasJoined: true, HasEnded: false };

    protected override void Follow(EventButtonCSO data)
    {
        Listen(data.GameEvent?.OnMilestoneChanged, TriggerChanged_Dynamic);
        Listen(data.GameEvent?.OnLiveDataChanged, TriggerChanged_Dynamic);
    }
}
