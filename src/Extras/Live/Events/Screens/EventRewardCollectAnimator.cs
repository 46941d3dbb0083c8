using System.Collections;
using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace GameEvent_2024;

/// <summary>Shows what a live event has paid, one card after another.</summary>
public sealed class EventRewardCollectAnimator : SceneComponent
{
    public DesignerEvent? onShow, onHide;

    /// <summary>A template for each kind of card.</summary>
    public List<EventRewardAnim> animPrefabs = [];

    public enum AnimType { Currency = 0, Chest = 1, Card = 2, Misc = 3 }

    /// <summary>With its type, and whether it is the last one. Comes when its card appears.</summary>
    public CallbackList<RewardType, bool> OnOneAnimCompleted { get; set; } = new();

    public bool IsPlaying { get; private set; }

    /// <param name="onComplete">Called when the last card has gone.</param>
    public void PlayAnim(EventRewardsResult result, Action? onComplete)
    {
        if (!IsPlaying) StartRoutine(PlayAnimsOneByOne([.. result.IterateGivenRewards()], onComplete));
    }

    protected override void OnDisabled() => IsPlaying = false;

    private IEnumerator PlayAnimsOneByOne(GivenRewardData[] rewards, Action? onComplete)
    {
        IsPlaying = true;
        onShow?.Invoke();
        foreach ((int i, GivenRewardData given) in rewards.Index())
        {
            AnimType kind = KindOf(given.givingData);
            EventRewardAnim card = animPrefabs.Find(prefab => prefab.animType == kind)!.Clone(Object);
            card.Setup(given);
            OnOneAnimCompleted.Invoke(given.givingData.Type, i == rewards.Length - 1);
            yield return Wait.Seconds(card.Duration);
            card.Object.Destroy();
        }
        IsPlaying = false;
        onComplete?.Invoke();
        onHide?.Invoke();
    }

    private static AnimType KindOf(in GivingRewardData reward) =>
        reward.Supervisor != null ? AnimType.Card
        : RewardTypeUtils.IsCurrency(reward.Type) ? AnimType.Currency
        : RewardTypeUtils.IsChest(reward.Type) ? AnimType.Chest : AnimType.Misc;
}

/// <summary>One reward while it is handed out.</summary>
public sealed class EventRewardAnim : View<GivenRewardData>
{
    public EventRewardCollectAnimator.AnimType animType;

    public EventPreviewReward? Reward => Data == null ? null : new(Data.givingData);

    /// <summary>In seconds.</summary>
    public float Duration => animType switch
    {
        EventRewardCollectAnimator.AnimType.Currency => 2.5f,
        EventRewardCollectAnimator.AnimType.Chest => 2,
        _ => 3,
    };

    /// <summary>What was in it goes where it belongs. The card's animation says when.</summary>
    public void PlayFlyingFX() => RewardCommons.SpawnUIFX(Transform.Position, Data, Data!.givingData.Type, Data.givingData.Amount, withAmountText: false);
}
