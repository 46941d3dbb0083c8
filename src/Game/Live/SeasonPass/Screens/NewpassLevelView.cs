using Engine;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Scripts.SoundManager;

/// <summary>A level: what everybody gets, and what the other half of the pass adds.</summary>
public sealed class NewpassLevelView : View<NewpassLevelData>
{
    /// <summary>The cards of both, as in <c>@ui/prizes#good</c>.</summary>
    [Needed] public StateSwitcher free = null!, premium = null!;

    /// <summary>Say what a reward is.</summary>
    [Needed] public IComposedRewardInfoButtonCaller freeInfo = null!, premiumInfo = null!;

    private enum State { Locked, Shown, Claimable, Gone }

    /// <summary>1 for the first.</summary>
    public int Level => Data == null ? 1 : Data.LevelIndex + 1;

    /// <summary>Behind the last level a ladder without an end shows only that it goes on.</summary>
    public string LevelText => Data is { IsInfiniteLevel: true, IsReached: false, Levels.isTrueInfiniteLevels: true } ? "∞" : $"{Level}";

    public IComposedReward? FreeReward => Data?.LevelConfig.FreeReward;

    public IComposedReward? PremiumReward => Data?.LevelConfig.PremiumReward;

    public bool IsReached => Data is { IsReached: true };

    public bool IsLastReached => Level == Data?.Levels.LevelIndex;

    public bool CanClaimAny => IsReached && Data!.HasAnyUnclaimedReward;

    /// <summary>How much of the way from the level before is done, as far as the player has watched.</summary>
    public float Way => Data == null ? 0 : (float)Math.Clamp(Data.Levels.SeenLevels - Data.LevelIndex, 0, 1);

    public void ClaimFreeReward() => Claim(isPremium: false);

    public void ClaimPremiumReward() => Claim(isPremium: true);

    protected override void Follow(NewpassLevelData data)
    {
        if (FreeReward is { } all) freeInfo.Setup(all);
        if (PremiumReward is { } more) premiumInfo.Setup(more);
        Listen(data.Levels.OnLevelChanged, Refresh);
        Listen(data.Levels.Pass.OnPremiumChanged, Refresh);
        Listen(data.OnRewardClaimChanged, Refresh);
        Listen(data.Levels.OnSeenChanged, TriggerChanged_Dynamic);
        Refresh();
    }

    private void Refresh()
    {
        // A list that has just become shorter has taken the row away.
        if (Data == null) return;
        free.Switch((int)StateOf(Data.FreeRewardClaimed, Data.HasUnclaimedFreeReward, isOpen: true));
        premium.Switch((int)StateOf(Data.PremiumRewardClaimed, Data.HasUnclaimedPremiumReward, Data.Levels.Pass.HasPremium));
        TriggerChangedAll();
    }

    private State StateOf(bool isClaimed, bool isUnclaimed, bool isOpen) =>
        isClaimed ? State.Gone : IsReached && isUnclaimed ? State.Claimable : isOpen ? State.Shown : State.Locked;

    /// <summary>Claims the rewards. Those that can't be taken yet tell about themselves.</summary>
    private void Claim(bool isPremium)
    {
        using RewardContextual.RewardContextScope scope = new(isPremium ? "game_pass_reward_premium" : "game_pass_reward_free");
        IComposedRewardInfoButtonCaller place = isPremium ? premiumInfo : freeInfo;
        if (Data?.TryClaim(isPremium, Data.Levels.Universe.MainWorld, (reward, given) => reward.SpawnUIFX(place.Transform.Position, given, false)) == true)
            SoundManager.Play(AudioClipLocatorEnum.ProcessGold);
        else if ((isPremium ? PremiumReward : FreeReward)?.Type == RewardType.NewpassChest) NewpassChestInfoPopup.Open();
        else place.Call();
    }
}
