using KZRA.Core;
using Varrow;

/// <summary>Does to the season passes at once what would take a player weeks.</summary>
public sealed class DebugPanel_NewpassTools : ADataProvider
{
    public ANewpassManager? Manager { get; private set; }

    public string ManagerName => Manager?.Name ?? "";

    private NewpassLevels? Levels => Manager?.CurrentPass?.Levels;

    /// <summary>The tools work on one manager at a time.</summary>
    public void NextManager()
    {
        if (NewpassMainManager.Instance is not { } main) return;
        List<ANewpassManager> all = [.. main.GetAllNewpassManagers];
        Manager = all.GetRepeat(Manager == null ? 0 : all.IndexOf(Manager) + 1);
        TriggerChangedAll();
    }

    /// <summary>Ends the one that runs; the next one follows by itself.</summary>
    public void ForceNewPass() => Manager?.Test_BeginNewPass();

    public void ResetPrioritizers()
    {
        foreach (NewpassPrioritizerOnce once in Manager?.prioritizers.OfType<NewpassPrioritizerOnce>() ?? []) once.ResetSelected();
    }

    public void Add75PXP() => Levels?.AddXP(0.75 * Levels.xpToLevelUp, null);

    public void LevelToMaxFixed()
    {
        if (Levels is { } levels && levels.LevelIndex < levels.FixedLevelCount)
            levels.AddXP((levels.FixedLevelCount - levels.LevelIndex) * levels.xpToLevelUp - levels.CurrentXP, null);
    }

    public void ResetLvlAndRewards() => Levels?.Test_ResetLevelAndRewards();

    /// <param name="isFree">True for the free rewards, false for those that are paid for.</param>
    public void ClaimAllRewards(bool isFree)
    {
        using RewardContextual.RewardContextScope scope = new(isFree ? "game_pass_reward_free" : "game_pass_reward_premium");
        for (int i = 0; i < Levels?.LevelIndex; i++)
            Levels.GetLevelData(i).TryClaim(!isFree, Levels.Universe.MainWorld,
                static (reward, given) => reward.SpawnUIFX(CommonUI.Current?.Transform.Position ?? default, given, false));
    }

    protected override void OnUpdate()
    {
        if (Manager == null) NextManager();
    }
}
