using Brackwen.ExecutingFeature;
using GameFrameworkV1;

namespace Brackwen.RVOfferFeature;

/// <summary>
/// Asks for a video and has done what its end calls for. Of a video that pays and is closed then, only the reward counts; one that pays after it was closed
/// does so all the same.
/// </summary>
public sealed class RVTrigger : AssetContentSaveless
{
    public Mediation.RewardType rvType;

    public List<AbstractAssetExecutable> onRVRewarded = [], onRVSkipped = [], onRVNotAvailable = [];

    [Reset] private bool _isRVing, _mayPay;

    public void TriggerRV()
    {
        if (_isRVing) return;
        _isRVing = _mayPay = true;
        Mediation.ShowRewardedVideoIfAvailable(rvType, OnRewarded, OnSkipped, OnNoAds);
    }

    public void OnRewarded()
    {
        if (!_mayPay) return;
        _isRVing = _mayPay = false;
        onRVRewarded.ExecuteAll();
    }

    public void OnSkipped() => End(onRVSkipped);

    public void OnNoAds() => End(onRVNotAvailable);

    private void End(List<AbstractAssetExecutable> executables)
    {
        if (!_isRVing) return;
        _isRVing = false;
        executables.ExecuteAll();
    }
}
