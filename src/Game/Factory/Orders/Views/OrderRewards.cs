using Engine;
using KZRA.Core.MVC;
using Qxv.AssetManager;

namespace Brackwen.OrderFeature;

/// <summary>A line of what an order brings.</summary>
public sealed class OrderRewardDisplayData(GivingRewardData reward)
{
    private readonly GameConfig.RewardInfo? _info = GameConfig.Instance?.GetRewardInfo(reward.Type);

    public RewardType RewardType => reward.Type;

    public Sprite? Icon => _info?.Icon;

    public string DisplayName => _info?.DisplayName ?? "";

    public double Amount => reward.Amount;
}

public sealed class OrderRewardDisplayDataView : View<OrderRewardDisplayData>
{
    /// <summary>Other pictures than usual.</summary>
    public List<OverrideConfig> overrides = [];

    public Sprite? Icon => overrides.Find(entry => entry.rewardType == Data?.RewardType) is { } entry
        ? AssetSelector.UseValue<Sprite>(entry.icon)
        : Data?.Icon;

    public sealed class OverrideConfig
    {
        public RewardType rewardType;
        public AssetSelector icon = new();
    }
}
