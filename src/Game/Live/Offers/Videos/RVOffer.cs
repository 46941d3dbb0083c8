using Brackwen.ExecutingFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow;

namespace Brackwen.RVOfferFeature;

/// <summary>
/// Something that waits in the yard for a while and that the player can have for a video. Timers and executables beside it say when it comes and
/// goes.
/// </summary>
public abstract class RVOffer : AssetContentSaveless
{
    [Needed] public VariableBoolCSO isActive = null!;
    [Needed] public RVTrigger rvTrigger = null!;

    /// <summary>Ends the offer.</summary>
    [Needed] public AbstractAssetExecutable startHidingExecutable = null!;

    /// <summary>Whether the player reads it. Meanwhile its time should stand still.</summary>
    [Needed] public VariableBoolCSO popupOpened = null!;

    public VariableBoolCSO IsActive => isActive;

    public RVTrigger RVTrigger => rvTrigger;

    public AbstractAssetExecutable StartHidingExecutable => startHidingExecutable;

    public VariableBoolCSO PopupOpened => popupOpened;
}

/// <summary>What buttons and popups of an offer need.</summary>
public abstract class RVOfferView<TOffer> : View<TOffer> where TOffer : RVOffer
{
    public VariableBoolCSO? IsActive => Data?.IsActive;

    public RVTrigger? RVTrigger => Data?.RVTrigger;

    public AbstractAssetExecutable? StartHidingExecutable => Data?.StartHidingExecutable;

    /// <summary>Whether it can be had now.</summary>
    public bool IsThere => Data is { IsActive.Value: true };

    public void OpenPopup()
    {
        if (IsThere) Open(Data!);
    }

    public void Refuse() => StartHidingExecutable?.Execute();

    protected abstract void Open(TOffer offer);

    protected override void Follow(TOffer data) => Listen(data.IsActive, TriggerChangedAll);
}

/// <summary>Shows an offer for a video and goes with it.</summary>
public abstract class RVOfferPopup<TOffer> : MVCViewPopup<TOffer> where TOffer : RVOffer
{
    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (ViewData is not { } offer) return;
        offer.PopupOpened.SetCurrentValue(true);
        Listen(offer.IsActive, CloseWithOffer);
    }

    protected override void OnDismissed()
    {
        ViewData?.PopupOpened.SetCurrentValue(false);
        base.OnDismissed();
    }

    private void CloseWithOffer()
    {
        if (ViewData is { IsActive.Value: false }) RequestDismiss();
    }
}
