using Engine;
using KZRA.Core.MVC;
using Varrow;

/// <summary>What is in a gift of the makers, and the button that takes it.</summary>
public sealed class GiftPopup : Popup
{
    [Needed] public ChestRewardListView rewards = null!;

    private GiftManager? _gifts;

    public void Claim() => ClaimAsync().Forget();

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _gifts = data as GiftManager;
        rewards.SetRewards((_gifts?.CurrentGift?.Rewards ?? []).Select(static reward => reward.PreviewReward));
    }

    private async Task ClaimAsync()
    {
        if (_gifts is not { } gifts) return;
        BlockUIStatics.RegisterBlocker(this);
        try
        {
            Gift? given = await gifts.Claim();
            if (given == null && gifts.CurrentGift != null)
            {
                CommonUI2.Current?.QueueSimpleNoticeText(T._("Gift/Still waits"));
                return;
            }
            foreach ((GiftReward reward, LifeCycleView<ChestReward> view) in (given?.Rewards ?? [])
                .Zip(rewards.Views)) reward.SpawnUIFX(view.Transform.Position);
        }
        finally
        {
            BlockUIStatics.UnregisterBlocker(this);
        }
        Dismiss(false);
        await gifts.FetchGift();
    }
}

/// <summary>Tells that there is a gift, and opens it.</summary>
public sealed class GiftNotificationView : View<GiftManager>
{
    public bool HasGift => Data?.CurrentGift != null;

    public void Open() => PopupController.Open<GiftPopup>(Data);

    protected override void Follow(GiftManager data) => Listen(data.OnCurrentGiftChanged, TriggerChangedAll);
}
