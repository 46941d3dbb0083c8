using Engine;
using GameFrameworkV1;
using OstrelExtra;

// The counters of the header, found by the labels they carry.
public sealed partial class CommonUI
{
    private const string VillageCoinLabel = "CommonUI_VillageCoinText";

    private Transform? _cashText, _gemText, _bizText, _repuText, _blueprintTarget, _villageCoinTarget,
        _xmasSnowflakeTarget, _orderCoinTarget, _grandPointTarget, _gearTarget;

    public Transform? cashText => FindCounter(ref _cashText, "CommonUI_CashText");
    public Transform? gemText => FindCounter(ref _gemText, "CommonUI_GemText");
    public Transform? bizText => FindCounter(ref _bizText, "CommonUI_BizPointText");
    public Transform? repuText => FindCounter(ref _repuText, "CommonUI_ReputationText");
    public Transform? blueprintTarget => FindCounter(ref _blueprintTarget, "CommonUI_BlueprintTarget");

    /// <summary>The latest one, since every village has its own.</summary>
    public Transform? VillageCoinTarget => StaticMappedMono.Search(VillageCoinLabel)?.Transform;
    public Transform? xmasSnowflakeTarget => FindCounter(ref _xmasSnowflakeTarget, "CommonUI_XmasSnowflakeTarget");
    public Transform? OrderCoinTarget => FindCounter(ref _orderCoinTarget, "CommonUI_OrderCoinTarget");
    public Transform? GrandPointTarget => FindCounter(ref _grandPointTarget, "CommonUI_GrandPointTarget");

    /// <summary>Where a kind of reward flies; null if it has no counter.</summary>
    public Transform? GetFlyingTarget(RewardType rewardType) => rewardType switch
    {
        RewardType.Cash => cashText,
        RewardType.Diamond => gemText,
        RewardType.BizPoint => bizText,
        RewardType.Reputation => repuText,
        RewardType.VillageCoin => FindCounter(ref _villageCoinTarget, VillageCoinLabel) ?? Transform,
        RewardType.OrderCoin => OrderCoinTarget,
        RewardType.GrandPoint => GrandPointTarget,
        RewardType.Gear => FindCounter(ref _gearTarget, LabelOf(CurrencyType_2025.Gear)) ?? Transform,
        _ => OfficeOf(rewardType) is { } label ? StaticMappedMono.Search(label)?.Transform : null,
    };

    /// <summary>What has no counter goes to the place of the screen where the player uses it.</summary>
    private static string? OfficeOf(RewardType rewardType)
    {
        if (RewardTypeUtils.IsSupervisorCard(rewardType)) return "CommonUI_ManagersTarget";
        if (RewardTypeUtils.IsTreeCard(rewardType)) return "CommonUI_ForestTarget";
        if (rewardType == RewardType.DiceRoll_WW) return "CommonUI_DiceTarget";
        if (rewardType == RewardType.NewpassPoint) return "CommonUI_SeasonTarget";
        return RewardTypeUtils.IsConstructionResource_Single(rewardType)
            || rewardType is RewardType.MaterialBundle or RewardType.Blueprint or RewardType.BlueprintPiece
            ? "CommonUI_WorkshopTarget" : null;
    }

    /// <summary>The name of the purse that the header makes for a currency.</summary>
    internal static string LabelOf(CurrencyType_2025 currency) => $"CommonUI_{currency}Target";

    /// <summary>Looks for all counters anew, since another view of the game may bring its own.</summary>
    public void ClearCaches() =>
        _cashText = _gemText = _bizText = _repuText = _blueprintTarget = _villageCoinTarget =
            _xmasSnowflakeTarget = _orderCoinTarget = _grandPointTarget = _gearTarget = null;

    private static Transform? FindCounter(ref Transform? counter, string label) =>
        counter = counter.OrNull() ?? StaticMappedMono.Search(label)?.Transform;

    /// <summary>Without a counter, the place of this object.</summary>
    private Vector3 PositionOf(Transform? counter) => (counter ?? Transform).Position;
}
