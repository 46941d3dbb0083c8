using Engine;
using OstrelExtra.Composition;

namespace Shop;

/// <summary>Sells one thing that code names, not a bundle.</summary>
public abstract class AShopItemSingleCSO : ShopItemCSO
{
    public override IReadOnlyList<RewardValue> Goods => [Good];

    protected abstract RewardValue Good { get; }

    protected override void OnBought(ShopItemBuyerCSO buyer) => GiveGood();

    protected void GiveGood()
    {
        using RewardContextual.RewardContextScope context = new(analyticsRewardContext);
        RewardCommons.GiveAndShow(World, Good);
    }
}

/// <summary>A look of the village's statue, which can be had once.</summary>
public sealed class ShopItemStatueCSO : AShopItemSingleCSO
{
    [Needed] public VillageStatueVisual targetStatue = null!;

    public VillageStatueVisual Statue => targetStatue;

    protected override RewardValue Good => new(RewardType.VillageStatueVisual, 1, targetStatue);

    protected override ShopItemBuyerCSO? FindBuyer() => targetStatue.IsAcquired ? null : base.FindBuyer();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(targetStatue.OnAcquiredChanged, TryRefreshCurrentBuyer);
    }
}

/// <summary>Cards of one manager, a few a day.</summary>
public sealed class VillageShopCardItemCSO : AShopItemSingleCSO
{
    [Needed] public RemainingCSO remaining = null!;
    [Needed] public VariableDoubleCSO purchasedCount = null!;
    [Needed] public Supervisor defaultSupervisor = null!;

    /// <summary>The id of a manager who is sold here in place of the usual one; empty if there is none.</summary>
    [Saved("Supervisor")] private string _other = "";

    public Supervisor Supervisor => _other == "" ? defaultSupervisor : World.SupervisorManager.FindSupervisor(_other) ?? defaultSupervisor;

    /// <summary>The card is on the shelf today.</summary>
    [field: Saved("ForcedActive")] public bool IsActive { get; private set; }

    public override bool IsOffered => IsActive;

    public override bool IsSoldSingly => true;

    protected override RewardValue Good => new(RewardType.Card, 1, Supervisor);

    /// <summary>Fills the shelf again, perhaps with the cards of somebody else.</summary>
    public void ResetItem(bool isActive, Supervisor? other = null, double purchased = 0)
    {
        (IsActive, _other) = (isActive, other?.ID ?? "");
        purchasedCount.SetCurrentValue(purchased);
        TryRefreshCurrentBuyer();
    }

    protected override ShopItemBuyerCSO? FindBuyer() => remaining.RemainingValue > 0 ? base.FindBuyer() : null;

    protected override void OnBought(ShopItemBuyerCSO buyer)
    {
        base.OnBought(buyer);
        purchasedCount.AddCurrentValue(1);
    }
}

public sealed class ShopItemStatueCSOView : ShopItemCSOView_Transaction<ShopItemStatueCSO>
{
    public Sprite? Icon => Data?.Statue.Icon;

    public string? Help => Data?.Statue.Bonuses.FirstOrDefault() is { } bonus
        ? bonus.BonusEndpoint.DisplayConfig.FullBonusTextFormatter.Format(bonus.Value) : null;
}
