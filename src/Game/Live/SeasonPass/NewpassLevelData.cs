using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>What the player has taken of a level.</summary>
public sealed class NewpassLevelData(NewpassLevels levels, int levelIndex) : SavedRecord, IDataPersistent
{
    public CallbackList<NewpassLevelData> OnRewardClaimChanged { get; set; } = new();

    public NewpassLevels Levels => levels;

    /// <summary>0 for the first.</summary>
    public int LevelIndex => levelIndex;

    public NewpassLevelConfig LevelConfig => IsInfiniteLevel ? levels.infiniteLevelConfig : levels.levelConfigs[levelIndex];

    /// <summary>The level is one of those behind the last.</summary>
    public bool IsInfiniteLevel => levelIndex >= levels.FixedLevelCount;

    public bool IsReached => levelIndex < levels.LevelIndex;

    [field: Saved("FreeRewardClaimed")] public bool FreeRewardClaimed { get; private set; }
    [field: Saved("PremiumRewardClaimed")] public bool PremiumRewardClaimed { get; private set; }

    public bool HasUnclaimedFreeReward => !FreeRewardClaimed && LevelConfig.FreeReward != null;

    public bool HasUnclaimedPremiumReward => !PremiumRewardClaimed && LevelConfig.PremiumReward != null && levels.Pass.HasPremium;

    /// <summary>Whether the level is reached or not.</summary>
    public bool HasAnyUnclaimedReward => HasUnclaimedFreeReward || HasUnclaimedPremiumReward;

    string IDataPersistent.Key => $"{levelIndex}";

    /// <summary>Gives one of its rewards, if the level is reached and it was not taken. A reward that fails takes no other with it.</summary>
    public bool TryClaim(bool isPremium, World? world, Action<IComposedReward, GivenRewardData>? onRewardClaimed)
    {
        if (!IsReached || !(isPremium ? HasUnclaimedPremiumReward : HasUnclaimedFreeReward)) return false;
        // First: what it brings may lead back here.
        if (isPremium) SetPremiumRewardClaimed();
        else SetFreeRewardClaimed();
        RewardCSO reward = (isPremium ? LevelConfig.PremiumReward : LevelConfig.FreeReward)!;
        try
        {
            reward.GiveReward(world, levels.Pass, out GivenRewardData given);
            onRewardClaimed?.Invoke(reward, given);
        }
        catch (Exception failure)
        {
            Log.Error($"{reward} of level {levelIndex + 1} was not given: {failure}", levels);
        }
        return true;
    }

    public void SetFreeRewardClaimed()
    {
        FreeRewardClaimed = true;
        TellClaim(isPremium: false);
    }

    public void SetPremiumRewardClaimed()
    {
        PremiumRewardClaimed = true;
        TellClaim(isPremium: true);
    }

    internal void BeginAnew() => Reset();

    private void TellClaim(bool isPremium)
    {
        OnRewardClaimChanged.Invoke(this);
        levels.InvokeRewardClaimChanged();
        UniversalActionManager.BroadcastUniversal(new ClaimNewpassRewardAction(levels.Pass.type, isPremium));
    }
}

/// <summary>Lit while a reward of a reached level waits.</summary>
public sealed class NewpassLevelsRewardNoti : NotiCSO
{
    private NewpassLevels _newpassLevels = null!;

    protected override bool FindNoti() => _newpassLevels.Pass.IsActive && _newpassLevels.HasAnyUnclaimedReward();

    protected override void OnParentSet() => _newpassLevels = RequireNearestParent<NewpassLevels>();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(_newpassLevels.OnRewardClaimChanged, CheckNoti);
        Listen(_newpassLevels.OnLevelChanged, CheckNoti);
        CheckNoti();
    }
}

/// <summary>Says how many levels the list shows.</summary>
public abstract class NewpassLevelsToDisplayHandler : ComposedSO
{
    public abstract int GetNumLevelsToDisplay();
}
