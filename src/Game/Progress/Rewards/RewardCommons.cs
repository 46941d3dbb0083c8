using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>Gives players rewards of every type, and shows how they arrive.</summary>
public static partial class RewardCommons
{
    /// <summary>Chests that would open at once wait until all of a series is given. See <see cref="OnBatchingEnded"/>.</summary>
    [field: RunState] public static bool IsBatching { get; set; }

    /// <param name="given">Made from the same data; it takes up what really happened.</param>
    public static void GiveReward(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        using ResourceContextual.AllScope scope = new(RewardContextual.RewardContext, null);
        if (Apply(world, giving, given)) UniversalActionManager.BroadcastUniversal(new RewardGivenAction(world, given));
    }

    /// <summary>Gives what counts at the moment. A reward that fails takes no other with it. Chests open when the player has seen what there is.</summary>
    public static Dictionary<IComposedReward, GivenRewardData> GiveAll(World? world, IEnumerable<IComposedReward> rewards, IRewardSource? source = null)
    {
        Dictionary<IComposedReward, GivenRewardData> all = [];
        using BatchingScope batch = new();
        GiveEach(rewards.Where(static reward => reward.IsActive), reward =>
        {
            reward.GiveReward(world, source, out GivenRewardData given);
            all[reward] = given;
            MakeAvailable(given);
        });
        return all;

        static void MakeAvailable(GivenRewardData given)
        {
            foreach (Supervisor manager in given.supervisorCardsGiven?.Keys ?? Enumerable.Empty<Supervisor>()) manager.GrowthModule.ManuallyAvailable();
            given.subGivens?.ForEach(MakeAvailable);
        }
    }

    /// <summary>Gives each reward. If one fails, that is logged, and the others are still given.</summary>
    public static void GiveEach<T>(IEnumerable<T> rewards, Action<T> give)
    {
        foreach (T reward in rewards)
        {
            try
            {
                give(reward);
            }
            catch (Exception failure)
            {
                Logger.Error(nameof(RewardCommons), $"{reward} was not given: {failure}");
            }
        }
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

    /// <summary>What the game can't give by itself comes to the first <see cref="RewardReceiver"/> that wants it.</summary>
    /// <returns>Whether any did.</returns>
    public static bool LeaveToReceivers(World? world, GivenRewardData given)
    {
        RewardGivingAction giving = new(world, given);
        UniversalActionManager.BroadcastUniversal(giving);
        return giving.HasProcessed;
    }

    /// <summary>Time waits in the shop until the player wants it. Where no shop has any, it is money at once.</summary>
    private static void GiveTime(World? world, GivenRewardData given)
    {
        given.isPaidOut = !LeaveToReceivers(world, given);
        if (given.isPaidOut) world?.AddGold(world.GetTimeTravelValue(given.givingData.Seconds));
    }

    /// <returns>False if there was nothing to give.</returns>
    private static bool Apply(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        (RewardType type, double amount) = (giving.Type, giving.Amount);
        if (Currencies.Of(type) is { } currency) world?.AddCurrency(currency.Currency, amount);
        else if (type == RewardType.AdTicket) Universe.Instance?.AddTickets((int)amount);
        else if (type == RewardType.NewpassPoint) GivePassPoints(giving);
        else if (type == RewardType.NewpassPremium) GivePassPremium();

        if (RewardTypeUtils.IsChest(type)) GiveChests(world, giving);
        else if (RewardTypeUtils.IsConstructionResource_Single(type)) GiveMaterial(world, ResourceTypeUtils.ToResourceType(type), amount, true);
        else if (type == RewardType.MaterialBundle)
        {
            GiveMaterial(world, ResourceType.Nail, giving.Nails, giving.AllowResourcesOverCapacity);
            GiveMaterial(world, ResourceType.Paint, giving.Paints, giving.AllowResourcesOverCapacity);
        }
        else if (RewardTypeUtils.IsProcessorType(type)) Process(world, giving, given);
        else if (type is RewardType.TimeTravel or RewardType.TimeTravelItem) GiveTime(world, given);
        else if (giving.Target is { } target) target.Give(world, giving, given);
        else if (RewardTypeUtils.IsSupervisorCard(type)) GiveSupervisorCard(world, null, type, amount, given);
        else if (type is RewardType.Blueprint or RewardType.BlueprintPiece) return false;
        else if (!RewardTypeUtils.IsHolidayCurrency(type)) LeaveToReceivers(world, given);
        return true;
    }

    /// <summary>Batches until it is disposed.</summary>
    public sealed class BatchingScope : IDisposable
    {
        private readonly bool _wasBatching = IsBatching;

        public BatchingScope() => IsBatching = true;

        public void Dispose() => IsBatching = _wasBatching;
    }
}
