using Engine;
using GameFrameworkV1;
using KZRA.Core;
using Qxv.AssetManager;
using Varrow;

namespace Brackwen.RVOfferFeature;

/// <summary>What the button of an offer for a video shows and does.</summary>
public sealed class RVOfferItemButtonData(
    RVOfferItem rvOfferItem, RVOfferItemPopupData popupData, RVOfferItemCSO.RVOfferItemDisplayConfig config, INumber showingDuration)
{
    /// <summary>In seconds.</summary>
    public INumber RemainingShowingTime => rvOfferItem.ShowingTime;

    /// <summary>How much of its time is left, from 1 to 0.</summary>
    public INumber NormalizedShowingTime { get; } = new SimpleMathOperationNumber(rvOfferItem.ShowingTime, MathOperator.Divide, showingDuration);

    public IBool IsShowing => rvOfferItem.IsShowing;

    public SceneObject? ButtonTemplate => config.buttonConfig.buttonTemplate;

    public Sprite? ButtonIcon => AssetSelector.UseValue<Sprite>(config.buttonConfig.buttonIcon);

    public IString DisplayName { get; } = new LocalizedString(config.displayName);

    /// <summary>The amount of the first reward.</summary>
    public IString Amount => popupData.FirstRewardAmount;

    public void Click() => popupData.PopupOpener.OpenPopup();

    internal void Cleanup()
    {
        NormalizedShowingTime.Dispose();
        DisplayName.Dispose();
    }
}

/// <summary>What the popup of an offer for a video shows and does.</summary>
public sealed class RVOfferItemPopupData
{
    private readonly RVOfferItem _rvOfferItem;
    private readonly RVOfferItemCSO.RVOfferItemPopupConfig _config;
    private readonly BasicString _firstRewardAmount = new("");
    private readonly LocalizedString _desc;

    public RVOfferItemPopupData(RVOfferItem rvOfferItem, RVOfferItemCSO.RVOfferItemPopupConfig config)
    {
        (_rvOfferItem, _config, PopupOpener) = (rvOfferItem, config, new(this));
        Title = new LocalizedString(config.title);
        Desc = new FormattedString(_desc = new(config.desc), _firstRewardAmount);
        rvOfferItem.RewardProvider.OnRewardsChanged += OnRewardsChanged;
    }

    public Popup? PopupTemplate => _config.popupTemplate;

    public IString Title { get; }

    /// <summary>The description with the amount of the first reward.</summary>
    public IString Desc { get; }

    public IString FirstRewardAmount => _firstRewardAmount;

    public Sprite? Banner => AssetSelector.UseValue<Sprite>(_config.banner);

    public RVOfferItemPopupOpener PopupOpener { get; }

    /// <inheritdoc cref="RVOfferItem.WatchAds"/>
    public void WatchAds(Action<bool>? done) => _rvOfferItem.WatchAds(done);

    public void Deny() => _rvOfferItem.Rest();

    internal void Cleanup()
    {
        _rvOfferItem.RewardProvider.OnRewardsChanged -= OnRewardsChanged;
        Title.Dispose();
        Desc.Dispose();
        _desc.Dispose();
    }

    /// <summary>Reads the texts anew. Without a reward the last ones stay.</summary>
    private void OnRewardsChanged(IRVOfferRewardProvider provider)
    {
        if (provider.GetRewards().FirstOrDefault() is { } reward) _firstRewardAmount.SetValue($"{reward.GetAmount():0.##}");
    }
}

public sealed class RVOfferItemPopupOpener(RVOfferItemPopupData popupData)
{
    public void OpenPopup()
    {
        if (popupData.PopupTemplate is { } template) PopupController.Open(template, popupData, dismissCurrent: true);
    }
}
