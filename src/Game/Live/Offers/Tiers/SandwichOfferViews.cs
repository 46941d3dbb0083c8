using Shop;
using Varrow;

namespace SandwichOffer;

public sealed class SandwichOfferManagerView : OfferView<SandwichOfferManagerCSO>
{
    private const int Places = 3;

    // Popups have a place for each of three.
    public SandwichOfferTierCSO? First => Tier(0);

    public SandwichOfferTierCSO? Second => Tier(1);

    public SandwichOfferTierCSO? Third => Tier(2);

    public SandwichOfferTierCSO? Next => Data?.Next;

    /// <summary>Where there are more, those that are taken make room for the next.</summary>
    private SandwichOfferTierCSO? Tier(int index)
    {
        IReadOnlyList<SandwichOfferTierCSO> all = Data?.ActiveOffer?.Tiers ?? [];
        return all.Except(all.Where(static tier => tier.Bought).Take(Math.Max(0, all.Count - Places))).ElementAtOrDefault(index);
    }
}

public sealed class SandwichOfferTierCSOView : ShopItemCSOView_Transaction<SandwichOfferTierCSO>
{
    public IReadOnlyList<IComposedReward>? Goods => Data?.RewardBundle?.Rewards;

    public bool IsBought => Data is { Bought: true };

    /// <summary>The one before it comes first.</summary>
    public bool IsLocked => Data is { Bought: false, CurrentBuyer: null };

    public string? BuyingText => Data?.BuyingText;

    protected override void Follow(SandwichOfferTierCSO data)
    {
        base.Follow(data);
        Listen(data.OnTierClaimed, TriggerChangedAll);
    }
}

/// <summary>Closes when all of it is taken.</summary>
public class SandwichOfferPopup : MVCViewPopup<SandwichOfferManagerCSO>
{
    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (ViewData == null) return;
        Analytics.OnOfferShown(ViewData.Describe());
        Listen(ViewData.OnOfferChanged, CloseIfEmpty);
    }

    private void CloseIfEmpty()
    {
        if (ViewData is not { ActiveOffer.IsAllTierBought: false }) RequestDismiss();
    }
}

/// <summary>Shows the offer as parcels.</summary>
public sealed class MondayOfferPopup : SandwichOfferPopup;
