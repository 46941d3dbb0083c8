using Engine;
using GameEvent_2024;
using Pellmark.Variant;
using Varrow;

/// <summary>All that can be won in a live event, behind its poster. With the next news of the event, such as its start, the poster counts again.</summary>
public sealed class EventRewardsPopup : Popup
{
    [Needed] public GameEventCSOView view = null!;

    /// <summary>Gets the look of the event's world.</summary>
    [Needed] public VariantOverrider variantOverrider = null!;

    protected override object? Example => WorldGameEvent.Main is { IsServerEvent: true } running ? running.RootCSO : null;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        view.Setup(data as GameEventCSO ?? (data as WorldGameEvent)?.RootCSO);
        EndWith(view.TearDown);
        variantOverrider.SetConfig(view.Event?.world?.AppearanceVariant);
        Listen(view.Event?.OnLiveDataChanged, RequestDismiss);
    }
}
