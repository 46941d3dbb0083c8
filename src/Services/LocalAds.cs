using Engine;

namespace Services;

/// <summary>An advertisement for nothing: a short panel that the player can watch to the end or close.</summary>
public sealed class LocalAds : AbstractMediation
{
    public override bool IsRewardedAvailable => true;

    public override void Initialize(Action ready) => ready();

    public override void LoadRewarded() => OnRewardedAdLoaded();

    public override void ShowRewarded(string placement)
    {
        OnRewardedAdDisplayed();
        Device.Ask(T._("Ads/Title"), T._("Ads/Text"), [T._("Ads/Watch"), T._("Ads/Close")], button =>
        {
            if (button == 0) OnRewardedAdReceivedReward(placement);
            OnRewardedAdDismissed(placement);
        });
    }
}
