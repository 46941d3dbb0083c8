using BrackwenTreeSystem;
using OstrelExtra.Composition;
using Varrow.Idle;

// What each type of reward does.
public static partial class RewardCommons
{
    private static void GiveTreeCards(World? world, TreeKind? kind, double amount, GivenRewardData given)
    {
        if (kind?.Leveling is not { } leveling) return;
        given.AddTreeKindCardGiven(kind, amount);
        double useful = Math.Min(leveling.GetRemainingCardsToMax(), amount);
        double excess = amount - useful;
        if (useful > 0) leveling.ReceiveCards(useful);
        if (excess <= 0) return;
        given.AddItemConversion(ItemConversion.Pay(ItemConversion.FromTreeKindCards(kind, excess), "tree_max_convert"));
        if (world != null) UniversalActionManager.BroadcastUniversal(ConvertTreeCardAction.GetReusable(world, kind, excess));
    }

    private static void GiveChests(World? world, in GivingRewardData giving)
    {
        ChestType chest = RewardTypeUtils.GetChestType(giving.Type);
        world?.RewardManager?.AddChests(chest, (int)giving.Amount);
        if (IsBatching || !RewardTypeUtils.IsInstantOpenChest(giving.Type)) return;
        string placement = RewardContextual.RewardContext;
        world?.RewardManager?.QueueChests(chest, (int)giving.Amount, result => SendAnalyticsEvent_ChestOpen(result, placement));
    }

    private static bool GiveBlueprint(in GivingRewardData giving, GivenRewardData given)
    {
        if (giving.Blueprint is not { } blueprint) return false;
        given.AddItemConversion(giving.Type == RewardType.Blueprint
            ? ItemConversion.CollectBlueprintPieceSet(blueprint, RewardContextual.RewardContext)
            : ItemConversion.CollectBlueprintPieces(blueprint, giving.BlueprintPieceIndex, (int)giving.Amount, "chest"));
        return true;
    }

    private static void GiveMaterial(World? world, ResourceType resource, double amount, bool allowOverCapacity)
    {
        if (amount > 0)
            world?.ConstructionManager?.ResourceModule?.ChangeResourceAmount(resource, amount, new(RewardContextual.RewardContext), allowOverCapacity);
    }

    private static void GiveAvatar(UserAvatarCSO? avatar)
    {
        if (avatar?.Iterate().OfType<AvatarStatefulAvailableCSO>().FirstOrDefault() is { } owned) owned.SetCurrentValue(true);
        else Logger.Error(nameof(RewardCommons), "Avatar {0} need {1} to support reward", avatar, nameof(AvatarStatefulAvailableCSO));
    }

    private static void GiveStatue(VillageStatueVisual? statue, GivenRewardData given)
    {
        if (statue == null) return;
        if (statue.IsAcquired) given.AddItemConversion(ItemConversion.Pay(ItemConversion.FromVillageStatue(statue), "acquired_village_statue"));
        else statue.SetAcquired(true);
    }

    private static void GivePassPoints(in GivingRewardData giving)
    {
        Newpass? pass = giving.Newpass ?? NewpassMainManager.Instance?.CurrentPass;
        if (pass is { IsActive: true }) pass.Levels?.AddXP(giving.Amount, NewPassXPContextual.Context);
        else Logger.Error("Rewards", "Pass is null or not active. Can not add pass point. {0}", pass);
    }

    private static void GivePassPremium()
    {
        if (NewpassMainManager.Instance is not { } passes) return;
        if (passes.FreemiumAddedCount > 0 || passes.CurrentPass is null or { HasPremium: true }) passes.AddFreemium();
        else passes.CurrentPass.SetPremium(true);
    }

    /// <summary>All who want to, first those of the world.</summary>
    private static void Process(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        if (world == null) return;
        bool isHandled = false;
        foreach (WorldRewardProcessingManager? manager in ProcessingManagersOf(world))
        {
            if (manager == null || !manager.TryGetProcessors(giving.Type, out IReadOnlyList<IRewardProcessor>? processors)) continue;
            foreach (IRewardProcessor processor in processors!.ToArray())
            {
                if (!processor.CanProcess(world, giving)) continue;
                processor.Process(world, giving, given);
                isHandled = true;
            }
        }
        if (!isHandled) Logger.Error("Reward", "No processor found for {0} in world {1}", giving.GetDebugFullString(), world);
    }

    private static WorldRewardProcessingManager?[] ProcessingManagersOf(World world) =>
        [world.ContentReferencing?.RewardProcessingManager, world.Universe?.ContentReferencing?.RewardProcessingManager];
}
