using Engine;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using OstrelExtra;

namespace GameEvent_2024;

/// <summary>A prize of an event as its screen shows it.</summary>
public sealed class MilestoneDisplayData(MilestoneConfig milestoneConfig, int index)
{
    public CallbackList<MilestoneDisplayData> StateChanged { get; set; } = new();

    public MilestoneConfig MilestoneConfig => milestoneConfig;

    public int Index => index;

    /// <summary>The player's cart has come to it.</summary>
    public bool IsReached { get; private set; }

    /// <summary>The one that the player goes for.</summary>
    public bool IsNext { get; private set; }

    public void SetState(bool isReached, bool isNext)
    {
        if ((isReached, isNext) == (IsReached, IsNext)) return;
        (IsReached, IsNext) = (isReached, isNext);
        StateChanged.Invoke(this);
    }
}

public sealed class MilestoneDisplayDataView : View<MilestoneDisplayData>
{
    /// <summary>The cart has just come to it.</summary>
    public DesignerEvent? onReached;

    /// <summary>The looks of <c>@ui/prizes#prize</c>.</summary>
    public int State => Data switch { { IsReached: true } => 2, { IsNext: true } => 1, _ => 0 };

    public EventPreviewReward? Reward => Data == null ? null : new(Data.MilestoneConfig.PreviewReward);

    public double CashRequired => Data?.MilestoneConfig.CashRequired ?? 0;

    /// <summary>What it is, and what it takes.</summary>
    public void Explain() => SimpleTooltip.Current?.Show(string.Format(T._("Event/X at Y"), Reward?.Label, new GameDouble(CashRequired)), Transform.Position);

    protected override void Follow(MilestoneDisplayData data) => Listen(data.StateChanged, OnStateChanged);

    private void OnStateChanged()
    {
        TriggerChanged_Dynamic();
        if (Data!.IsReached) onReached?.Invoke();
    }
}
