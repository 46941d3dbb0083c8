using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;

namespace GenericEvent;

/// <summary>Shows the player's part in a contest. Bindings with <c>on=time</c> follow its clock.</summary>
public sealed class ContestInstanceView : View<ContestInstance>
{
    public double Score => Data?.Score ?? 0;

    /// <summary>Seconds until the end.</summary>
    public double RemainingTime => Data?.Event?.RemainingTime ?? 0;

    protected override void Follow(ContestInstance data)
    {
        Listen(data.Manager.OnScoreChanged, TriggerChanged_Dynamic);
        Listen(Countdown.Ticks, () => TriggerChanged("time"));
    }
}

/// <summary>A contest beside the world, for as long as the player takes part or has something to take.</summary>
public sealed class ContestManagerCSOView : View<ContestManagerCSO>
{
    public ContestInstance? CurrentInstance => Data?.CurrentInstance;

    public bool IsOpen => CurrentInstance != null;

    /// <summary>The contest runs, but the player may not take part yet.</summary>
    public bool IsLocked => CurrentInstance is { Event.IsInTime: true, CanJoin: false };

    /// <summary>The prizes wait, or the first points have come.</summary>
    public bool HasNews => HasEnded || !IsLocked && CurrentInstance is { Score: > 0, IsSeen: false };

    private bool HasEnded => CurrentInstance is { Event.HasEnded: true };

    public void OnButtonPressed()
    {
        if (IsLocked) SimpleTooltip.Current?.Show(Data!.WhatOpensIt, Transform.Position);
        else if (CurrentInstance is { } instance) PopupController.Open(HasEnded ? typeof(ContestEndPopup) : Data!.popup.Type, instance);
    }

    protected override void Follow(ContestManagerCSO data)
    {
        Listen(data, TriggerChangedAll);
        Listen(data.OnScoreChanged, TriggerChangedAll);
    }
}
