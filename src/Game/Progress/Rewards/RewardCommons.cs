using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>The one way in which players are given anything.</summary>
public static partial class RewardCommons
{
    /// <summary>Chests that would open at once wait until all of a series is given. See <see cref="OnBatchingEnded"/>.</summary>
    public static bool IsBatching { get; set; }

    static RewardCommons() => Engine.RunReset.Register(static () => IsBatching = false);

    /// <param name="given">Made from the same data; it takes up what really happened.</param>
    public static void GiveReward(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        using ResourceContextual.AllScope scope = new(RewardContextual.RewardContext, null);
        if (Apply(world, giving, given)) UniversalActionManager.BroadcastUniversal(new RewardGivenAction(world, given));
    }

    /// <summary>Opens the chests that have waited since a series of rewards began.</summary>
    public static void OnBatchingEnded(World? world)
    {
        string placement = RewardContextual.RewardContext;
        foreach (RewardType type in RewardTypeUtils.InstantOpenChestTypes)
            RewardTypeUtils.GetNewChest(type, world)?.QueueOpenAll(result => SendAnalyticsEvent_ChestOpen(result, placement));
    }

    public static void SendAnalyticsEvent_ChestOpen(ChestOpenResult result, string placement) =>
        Analytics.OnChestOpened(result.chest.ChestType.ToString(), placement, result.rewards.ToAnalyticsString());

    /// <returns>False if there was nothing to give.</returns>
    private static bool Apply(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        (RewardType type, double amount) = (giving.Type, giving.Amount);
        if (Currencies.Of(type) is { } currency) world?.AddCurrency(currency.Currency, amount);
        else if (type == RewardType.AdTicket) GameplayVariables.Instance.GetUniverse()?.AddTickets((int)amount);
        else if (type == RewardType.NewpassPoint) GivePassPoints(giving);
        else if (type == RewardType.NewpassPremium) GivePassPremium();
        else if (type == RewardType.TimeTravel) world?.AddGold(world.GetTimeTravelValue(amount));
        else if (type == RewardType.TimeTravelItem) world?.AddGold(world.GetTimeTravelValue(amount * (giving.TimeTravelData?.Config.bonus ?? 0)));

        if (RewardTypeUtils.IsSupervisorCard(type)) GiveSupervisorCard(world, giving.Supervisor, type, amount, given);
        else if (RewardTypeUtils.IsChest(type)) GiveChests(world, giving);
        else if (type is RewardType.Blueprint or RewardType.BlueprintPiece) return GiveBlueprint(giving, given);
        else if (RewardTypeUtils.IsConstructionResource_Single(type)) GiveMaterial(world, ResourceTypeUtils.ToResourceType(type), amount, true);
        else if (type == RewardType.MaterialBundle)
        {
            GiveMaterial(world, ResourceType.Nail, giving.Nails, giving.AllowResourcesOverCapacity);
            GiveMaterial(world, ResourceType.Paint, giving.Paints, giving.AllowResourcesOverCapacity);
        }
        else if (giving.Resource is { } resource) resource.AddAmount(amount);
        else if (type == RewardType.Avatar) GiveAvatar(giving.Avatar);
        else if (type == RewardType.VillageStatueVisual) GiveStatue(giving.VillageStatue, given);
        else if (RewardTypeUtils.IsTreeCard(type)) GiveTreeCards(world, giving.TreeKind, amount, given);
        else if (RewardTypeUtils.IsProcessorType(type)) Process(world, giving, given);
        else if (!RewardTypeUtils.IsHolidayCurrency(type))
            UniversalActionManager.BroadcastUniversal(new RewardGivingAction(world, given));
        return true;
    }
}
