using Varrow.Idle;

// Managers' cards, of one whom the reward names, or of some whom chance picks.
public static partial class RewardCommons
{
    /// <summary>The managers whose cards a type of reward can be.</summary>
    /// <param name="needAvailable">Leaves out managers whom the player can't hire yet.</param>
    public static IEnumerable<Supervisor> GetSupervisorsByRewardType(World? world, RewardType rewardType, bool needAvailable)
    {
        if (world?.SupervisorManager is not { } all) return [];
        IEnumerable<Supervisor> candidates = rewardType switch
        {
            RewardType.Card =>
                [.. all.TechSupervisors, .. all.StorageSupervisors, .. all.ConstructionSupervisors, .. all.VehicleSupervisors, .. all.SaleSupervisors],
            RewardType.RareCard => all.AllSupervisors.Where(static supervisor => supervisor.MetaModule.CardType == CardRarity.Rare),
            RewardType.EpicCard => all.SaleSupervisors,
            RewardType.LegendaryCard => all.LegendSupervisors,
            RewardType.ProductionCard => all.TechSupervisors,
            _ => [],
        };
        return needAvailable ? candidates.Where(IsAvailable) : candidates;
    }

    /// <summary>The player can hire them, or has.</summary>
    public static bool IsAvailable(Supervisor supervisor) => supervisor.GrowthModule.Unlockable.IsAvailable.Value;

    /// <param name="supervisor">Null leaves it to chance.</param>
    public static void GiveSupervisorCard(World? world, Supervisor? supervisor, RewardType type, double amt, GivenRewardData extra)
    {
        if (supervisor != null) GiveCards(world, supervisor, amt, extra);
        else
        {
            List<Supervisor> candidates = [.. GetSupervisorsByRewardType(world, type, type != RewardType.LegendaryCard)];
            foreach ((Supervisor drawn, int cards) in ManagerCardsGenerator.RandomizeCards(candidates, (int)amt)) GiveCards(world, drawn, cards, extra);
        }
    }

    private static void GiveCards(World? world, Supervisor supervisor, double cards, GivenRewardData extra)
    {
        extra.AddSupervisorCardGiven(supervisor, cards);
        ItemConversion conversion = ItemConversion.AddCardsAndReturnConversionForNotAdded(supervisor, cards, RewardContextual.RewardContext);
        if (!conversion.Any()) return;
        if (world != null) UniversalActionManager.BroadcastUniversal(ConvertSupervisorCardAction.GetReusable(world, supervisor, conversion.ConvertAmount));
        extra.AddItemConversion(conversion);
    }
}
