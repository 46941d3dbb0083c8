using Engine;

/// <summary>Lets a lesson decide what the next basket of the village holds: cards enough to hire whoever lives in the first house.</summary>
public sealed class TutorialSupport_VillageChest : AuthoredAsset
{
    [Needed] public VillageManager village = null!;

    private ChestCSO Basket => village.World.RewardManager.GetNewChest(ChestType.Village)!;

    public void Tut_EnsureVillageChestCustomReward()
    {
        if ((village.FirstBuilding ?? village.Buildings[0]).Supervisor is not { } owner) return;
        double cards = Math.Floor(owner.GrowthModule.UpgradeCardCalculator.Calculate(0)) + 1;
        Basket.RewardGenerator.SetForceRewards(new([ChestRewardGeneratorUtils.CreateReward(Basket, RewardType.Card, cards, owner)]));
    }

    /// <summary>The next basket is like all others again.</summary>
    public void Tut_ClearVillageChestCustomReward() => Basket.RewardGenerator.ClearForcedRewards();

    /// <summary>Opens a basket before the player, who gets one if there is none.</summary>
    public void Tut_OpenCustomVillageChest()
    {
        if (Basket.UnqueuedCount == 0) Basket.AddChest(1);
        Basket.QueueOpenChest(1, static result => RewardCommons.SendAnalyticsEvent_ChestOpen(result, "tutorial_village_chest"));
    }
}
