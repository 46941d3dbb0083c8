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
        bool isCalledOff = false;
        Mediation.ShowRewardedVideoIfAvailable(rewardType, isWatched =>
        {
            if (isWatched) Game.WatchedRewardedVideo?.AddCurrentValue(1);
            if (isCalledOff)
            {
                // Only now is it known that the player has seen it to its end.
                Game.DiceCount.ChangeCount(1);
                return;
            }
            _isShowingRV = false;
            isCalledOff = !isWatched;
            if (isWatched) onSucceeded?.TriggerAction();
            else Fail();
        });
    }

    protected override IEnumerator OnAfterNodes(RollSequenceRunData runData)
    {
        yield return Wait.While(() => _isShowingRV);
    }
}
