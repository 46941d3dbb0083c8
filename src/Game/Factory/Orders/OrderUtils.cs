using Brackwen.MachineFeatureV2;
using Brackwen.StorageFeature;
using OrderFever;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>What cards and generators want to know of an order.</summary>
public static class OrderUtils
{
    /// <summary>What suits small, middling and large orders; <see cref="Order.QuantityType.Unused"/> counts as large.</summary>
    public static T Choose<T>(this Order.QuantityType quantity, T few, T average, T plenty) =>
        (int)quantity < 2 ? few : (int)quantity < 9 ? average : plenty;

    /// <summary>Seconds in which the machines make what is missing, at their present pace; 0 if they make none, or all of it is there.</summary>
    public static double GetSecondsLeft(Order order)
    {
        double perSecond = 0;
        foreach (IMachineData_2025 machine in order.Manager.World.ContentReferencing.MachineSystem.GetMachinesWithSellables())
        {
            IMachineProductionModule production = machine.ProductionModule;
            if (production.ProductionPackageMapping == order.product) perSecond += production.ProductionStat.RealProduction;
        }
        return perSecond > 0 ? Math.Ceiling(Math.Max(0, order.UnfulfilledAmount - CountInStock(order) - CountOnTheWay(order)) / perSecond) : 0;
    }

    /// <summary>Packages for the order that wait at the ramp.</summary>
    public static int CountInStock(Order order)
    {
        int count = 0;
        foreach (IStorage2 storage in order.Manager.World.GetSellableStorages())
            for (int i = 0; i < storage.Packages.Count; i++)
                if (order.Match(storage.Packages[i])) count++;
        return count;
    }

    /// <summary>Packages that were fetched for the order and are not delivered yet.</summary>
    public static int CountOnTheWay(Order order) => order.Manager.World.ContentReferencing.SellingOrderHandler?.GetPendingFulfillAmount(order) ?? 0;

    /// <summary>Seconds between two skips of the wait for orders. The manager who draws customers makes them fewer.</summary>
    public static double GetSkipPause(World world)
    {
        double seconds = world.Misc.OrderSkipInterval_AdFree;
        if (!world.AdFree) return seconds;
        double level = world.SupervisorManager.SaleSup_ClientMagnet?.GrowthModule.Levelable.LevelIndex.Value ?? 1;
        return seconds * Math.Max(0, 1 - OrderConfig.Instance.skipPausePerLevel * level);
    }

    /// <summary>The player may skip the wait for a video, or for nothing without advertisements.</summary>
    /// <param name="wait">Seconds until new orders come.</param>
    /// <param name="pause">Seconds until the next skip without a video.</param>
    public static bool CanSkip(World? world, double wait, double pause) => world?.AdFree == true ? pause <= 0 : wait > OrderConfig.Instance.shortestSkippedWait;

    /// <summary>Whether the player may pay to skip a wait; not in Star week, when that would buy the stars of the next order.</summary>
    public static bool CanPayForNext(World? world) => world?.Compositions.GetChild<OrderFeverManagerCSO>() is not { Value: true };

    /// <summary>The stage of the workshop itself that is being built, or could be; null if there is none.</summary>
    public static ConstructionSiteStage? GetStageWaitedFor(ConstructionManager workshop) =>
        workshop.SiteModule is { IsSiteBuilt: false, Site.CurrentStage: { } stage }
        && (stage.IsBuilding || workshop.ResourceModule.HasEnoughResource(stage.BuildCosts)) ? stage : null;

    public static bool IsResourceFull(ConstructionManager cm, ResourceType rt) => cm.ResourceModule.IsResourceFull(rt);

    /// <summary>In the order in which the player gets them.</summary>
    public static IEnumerable<OrderRewardDisplayData> GenerateRewardDisplayData(Order order)
    {
        if (order.IsForSelling)
        {
            if (order.TotalValue is > 0 and double coins)
                yield return new(new() { Type = RewardType.Cash, Amount = coins }, isPaid: order.IsFulfilled);
            foreach ((RewardType type, double amount) in order.GetOwnRewards()) yield return Line(type, amount);
        }
        if (order is { IsForConstruction: true, product: { } goods })
            yield return Line(RewardType.ResourceBrackwen, order.amount * goods.GetConstructionBrackwenCount());
        foreach (RewardValue reward in order.CustomRewardsHandler.GetCustomRewards()) yield return Line(reward.Type, reward.amount);

        static OrderRewardDisplayData Line(RewardType type, double amount) => new(new() { Type = type, Amount = amount });
    }
}
