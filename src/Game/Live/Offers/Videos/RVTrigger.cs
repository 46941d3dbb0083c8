using Brackwen.ExecutingFeature;
using GameFrameworkV1;

namespace Brackwen.RVOfferFeature;

/// <summary>Asks for a video and has done what its end calls for. Of a video that pays and is closed then, only the reward counts.</summary>
public sealed class RVTrigger : AssetContentSaveless
{
    public Mediation.RewardType rvType;

    public List<AbstractAssetExecutable> onRVRewarded = [], onRVSkipped = [], onRVNotAvailable = [];

    [Reset] private bool _isRVing;

    public void TriggerRV()
    {
        if (_isRVing) return;
        _isRVing = true;
        Mediation.ShowRewardedVideoIfAvailable(rvType, OnRewarded, OnSkipped, OnNoAds);
    }

    public void OnRewarded() => End(onRVRewarded);

    public void OnSkipped() => End(onRVSkipped);

    public void OnNoAds() => End(onRVNotAvailable);

    private void End(List<AbstractAssetExecutable> executables)
    {
        if (!_isRVing) return;
        _isRVing = false;
        executables.ExecuteAll();
    }
}
