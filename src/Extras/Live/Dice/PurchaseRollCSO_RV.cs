using System.Collections;
using Engine;

namespace BoardGame.RollDice;

/// <summary>Pays for a throw by watching a video.</summary>
public sealed class PurchaseRollCSO_RV : PurchaseRollCSO
{
    public Mediation.RewardType rewardType;

    private bool _isShowingRV;

    protected override bool HasEnough => Game.RemainingRV is { Value: > 0 };

    protected override void Purchase()
    {
        _isShowingRV = true;
        Mediation.ShowRewardedVideoIfAvailable(rewardType, isWatched =>
        {
            _isShowingRV = false;
            if (isWatched)
            {
                Game.WatchedRewardedVideo?.AddCurrentValue(1);
                onSucceeded?.TriggerAction();
            }
            else Fail();
        });
    }

    protected override IEnumerator OnAfterNodes(RollSequenceRunData runData)
    {
        yield return Wait.While(() => _isShowingRV);
    }
}
