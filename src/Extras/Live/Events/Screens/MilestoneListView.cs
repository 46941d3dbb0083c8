using Engine;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;
using Varrow.Server;

namespace GameEvent_2024;

/// <summary>All prizes of an event as a ladder: of one that runs, or of one that the server has paid late.</summary>
public sealed class MilestoneListView : View<IReadOnlyList<MilestoneDisplayData>>
{
    private WorldGameEvent? _event;

    public void ResetForWorld(World? world) => ResetForEvent(world?.GameEvent);

    public void ResetForEvent(WorldGameEvent? gameEvent)
    {
        TearDown();
        _event = gameEvent;
        if (gameEvent != null) Setup(MilestoneDisplayData.LadderOf(gameEvent.MilestoneConfigs));
    }

    public void ResetForServerResponse(EventRedeemRewardResponseData? response)
    {
        TearDown();
        _event = null;
        if (response == null) return;
        IReadOnlyList<MilestoneDisplayData> ladder = MilestoneDisplayData.LadderOf(MilestoneConfig.ReadAll(response));
        foreach (MilestoneDisplayData milestone in ladder)
            milestone.SetState(milestone.MilestoneConfig.CashRequired <= response.CashAcquired, isNext: false, isOver: true);
        Setup(ladder);
    }

    /// <summary>The player has been given all prizes of a type.</summary>
    public void Collect(RewardType type)
    {
        foreach (MilestoneDisplayData milestone in Data ?? [])
            if (milestone.IsReached && milestone.MilestoneConfig.RewardType == type) milestone.SetIsCollected();
    }

    protected override void Follow(IReadOnlyList<MilestoneDisplayData> data)
    {
        if (_event == null) return;
        Listen(_event.OnMilestoneChanged, ShowReached);
        Listen(_event.OnLiveDataChanged, ShowReached);
        ShowReached();
    }

    private void ShowReached()
    {
        int reached = _event!.CurrMileIndex;
        bool isOver = _event.LiveData is { HasJoined: true, HasEnded: true };
        foreach (MilestoneDisplayData milestone in Data!) milestone.SetState(milestone.Index < reached, milestone.Index == reached && !isOver, isOver);
    }
}

/// <summary>Brings the last prize that is reached to the top of its list.</summary>
public sealed class ScrollRectFocuser_Milestones : View<IReadOnlyList<MilestoneDisplayData>>
{
    [Needed] public ScrollRectLocator finder = null!;

    /// <summary>In seconds; a list that has just been made has no size yet.</summary>
    public float delayFocus;

    protected override void Follow(IReadOnlyList<MilestoneDisplayData> data)
    {
        if (delayFocus <= 0) Focus();
        else if (IsOn) this.Delay(delayFocus, Focus);
    }

    private void Focus()
    {
        int last = Math.Max(0, Data?.Count(static milestone => milestone.IsReached) - 1 ?? 0);
        if (finder.Get<UiScroll>()!.Content!.Children.ElementAtOrDefault(last) is UiRect row) finder.LocateImmediately(row);
    }
}
