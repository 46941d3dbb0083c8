using Engine;
using SpecialDelivery.NewMilestone;
using Varrow;

namespace SpecialDelivery;

/// <summary>The parcels of the day.</summary>
public sealed class SpecialDeliveryPopup : Popup
{
    [Authored, Needed] private SpecialDeliveryCSOView _specialDeliveryCSOView = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (data is SpecialDeliveryManager manager) _specialDeliveryCSOView.Setup(manager);
        EndWith(_specialDeliveryCSOView.TearDown);
        Analytics.OnDeliveryOpen();
    }
}

/// <summary>What can be in them.</summary>
public sealed class SpecialDeliveryRewardsPopup : Popup
{
    [Authored, Needed] private SpecialDeliveryRewardsDetailView _view = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (data is not SpecialDeliveryManager manager) return;
        _view.SetViewingLevel_Silent(manager.level.Level);
        _view.Setup(manager.levelUpRewardClaimer.giftBox);
        EndWith(_view.TearDown);
    }
}

/// <summary>What the player gets for opening many.</summary>
public sealed class SpecialDeliveryMilestonePopup : Popup
{
    [Authored, Needed] private NewMilestoneManagerView _view = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (data is NewMilestoneManager manager) _view.Setup(manager);
        EndWith(_view.TearDown);
    }
}
