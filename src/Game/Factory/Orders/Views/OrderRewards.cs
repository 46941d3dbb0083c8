using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using Qxv.AssetManager;
using Varrow;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>A line of what an order brings.</summary>
/// <param name="isPaid">The player has it already.</param>
/// <param name="chance">Below 1 it may not come.</param>
/// <param name="most">Above its amount, it may be up to this.</param>
public sealed class OrderRewardDisplayData(GivingRewardData reward, bool isPaid = false, float chance = 1, double most = 0)
{
    private readonly GameConfig.RewardInfo? _info = GameConfig.Instance.GetRewardInfo(reward.Type);

    public RewardType RewardType => reward.Type;

    public Sprite? Icon => _info?.Icon;

    public string Description => _info?.Description ?? "";

    public double Amount => reward.Amount;

    /// <summary>The amount. For what may not come, it says how likely it is.</summary>
    public string AmountText => chance < 1 ? $"{chance:0%}" : most > Amount ? $"{Amount}–{most}" : $"{new NumberDisplay(Math.Round(Amount))}";

    public bool IsPaid => isPaid;
}

public sealed class OrderRewardDisplayDataView : View<OrderRewardDisplayData>
{
    /// <summary>Rewards that are shown with another picture than usual.</summary>
    public List<OverrideConfig> overrides = [];

    public Sprite? Icon => overrides.Find(entry => entry.rewardType == Data?.RewardType) is { } entry
        ? AssetSelector.UseValue<Sprite>(entry.icon)
        : Data?.Icon;

    /// <summary>Says what it is for; of a material, how much of it the workshop has, or still needs for its house.</summary>
    public void Explain()
    {
        if (Data is { } reward) SimpleTooltip.Current?.Show(Describe(reward), Transform.Position);
    }

    private static string Describe(OrderRewardDisplayData reward)
    {
        ResourceType material = ResourceTypeUtils.ToResourceType(reward.RewardType);
        if (!RewardTypeUtils.IsConstructionResource_Single(reward.RewardType)
            || World.Shown?.ConstructionManager is not { ResourceModule: { } resources } workshop) return reward.Description;
        double owned = resources.GetResourceAmount(material), needed = workshop.OrderModule.Orders.Find(static order => order.IsUnderWay)?.Construction?.Parts
            .Where(static part => !part.HasPaid).Sum(part => part.GetCost(material)) ?? 0;
        return needed > owned ? string.Format(T._("Order/Need N"), needed - owned) : string.Format(T._("Order/Own N"), owned);
    }

    public sealed class OverrideConfig
    {
        public RewardType rewardType;
        public AssetSelector icon = new();
    }
}
