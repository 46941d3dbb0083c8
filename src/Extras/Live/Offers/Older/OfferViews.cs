using Engine;
using KZRA.Core.MVC;
using Varrow.Idle;

namespace Varrow;

/// <summary>Shows an offer and sells what it has. Bindings with <c>on=dynamic</c> follow its time.</summary>
public class OfferView : View<ProductOffer>
{
    /// <summary>The key of an offer of the world where the player is. Left out, somebody else says which one it shows.</summary>
    public string offerId = "";

    /// <summary>What else must hold for it to be sold here.</summary>
    public CompoundConditions availability = new();

    public DesignerEvent? onPurchased, onExpired;

    public bool Available => Data != null && IsForSale(Data) && availability.MeetsOrEmpty;

    public bool LastChance => Data is { CurrentState: ProductOffer.State.LastChance };

    public bool IsRunning => Data is { CurrentState: ProductOffer.State.Activated };

    public double RemainingTime => IsRunning ? Math.Max(0, Data!.RemainingTime) : 0;

    /// <summary>The second product of an offer that has two.</summary>
    public Inventory.Product? SecondProduct => (Data as DoubleProductOffer)?.SecondEffectiveProduct;

    public bool HasSecondProduct => SecondProduct != null;

    // What is in it, for signs.

    public int TotalCardBonus => Sold?.SupervisorBonus.Sum(static cards => cards.AmountInt) ?? 0;

    public bool HasCardBonus => TotalCardBonus > 0;

    public bool HasBizPointBonus => Has(Inventory.BonusType.BizPoint);

    public bool HasBizChestBonus => Has(Inventory.BonusType.BizChest);

    public bool HasDiceWWBonus => Has(Inventory.BonusType.DiceRoll_WW);

    public bool HasDiceWMBonus => Has(Inventory.BonusType.DiceRoll_WM);

    public bool HasDiceBEBonus => Has(Inventory.BonusType.DiceRoll_BE);

    public bool HasDiceWTBonus => Has(Inventory.BonusType.DiceRoll_WT);

    public bool MoreThan3Bonus => Sold is { bonuses.Length: > 3 };

    private Inventory.Product? Sold => Data?.EffectiveProduct;

    private bool Has(Inventory.BonusType type) => Sold?.BonusByType(type) is { amount: > 0 };

    public void Purchase() => Data?.Purchase(PurchaseContext.At(this, Data.EffectiveProduct?.id ?? ""));

    public void PurchaseSecond() => (Data as DoubleProductOffer)?.PurchaseSecond(PurchaseContext.At(this, SecondProduct?.id ?? ""));

    public void CallPopup() => Data?.Open();

    protected virtual bool IsForSale(ProductOffer offer) => offer.Available;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (offerId != "") Setup(World.Shown?.OfferManager?.offers.Find(offer => offer.key == offerId));
    }

    protected override void OnDisabled()
    {
        if (offerId != "") TearDown();
        base.OnDisabled();
    }

    protected override void Follow(ProductOffer data)
    {
        availability.Setup();
        EndWith(availability.TearDown);
        Listen(availability.Changed, TriggerChangedAll);
        Listen(data.TimerChanged, TriggerChanged_Dynamic);
        Listen(data.StateChanged, OnStateChanged);
    }

    private void OnStateChanged()
    {
        TriggerChangedAll();
        if (Data!.CurrentState == ProductOffer.State.Purchased) onPurchased?.Invoke();
        else if (Data.CurrentState == ProductOffer.State.Expired) onExpired?.Invoke();
    }
}

/// <summary>Sells an offer also before its time has come.</summary>
public sealed class OfferView_LuckyNumber : OfferView
{
    protected override bool IsForSale(ProductOffer offer) => base.IsForSale(offer) || offer.CurrentState == ProductOffer.State.Waiting;
}

/// <summary>Opens an offer, whichever it is just now.</summary>
public sealed class OpenOfferButton : SceneComponent
{
    public OfferSelector offer = new();

    public void Open() => offer.Value?.Open();
}

/// <summary>The button beside a world, for the offer that matters most just now.</summary>
public sealed class OfferButton : View<OfferManager>
{
    /// <summary>For offers without a picture of their own.</summary>
    public Sprite? sprite;

    /// <summary>Gets as large as the offer wants it, with its picture on the second.</summary>
    public UiRect? buttonSizeRoot, iconRoot;

    public ProductOffer? PriorOffer => Data?.OfferForBannerNotice;

    public bool HasOffer => PriorOffer != null;

    public bool HasOfferAndInMainWorld => HasOffer && Data!.World is { IsMainWorld: true };

    public Sprite? Sprite => PriorOffer?.OverrideOfferButton ?? sprite;

    public bool LastChance => PriorOffer is { CurrentState: ProductOffer.State.LastChance };

    public bool ShowTimer => PriorOffer is { CurrentState: not ProductOffer.State.LastChance, OfferDuration: > 0 and < 9e19 };

    public double Remaining => PriorOffer?.RemainingTime ?? 0;

    public void ShowPopup() => PriorOffer?.Open();

    protected override void Follow(OfferManager data)
    {
        Listen(data.OnNoticeBannerOfferChanged, LayOut);
        Listen(data.OnNoticeBannerOfferChanged, TriggerChangedAll);
        foreach (ProductOffer offer in data.offers) Listen(offer.TimerChanged, TriggerChanged_Dynamic);
        LayOut();
    }

    private void LayOut()
    {
        ButtonVisualConfig look = PriorOffer?.buttonVisualConfig ?? new();
        buttonSizeRoot?.SizeDelta = look.buttonSize;
        iconRoot?.SetOffsets(new(look.iconOffset.X, look.iconOffset.Y), new(-look.iconOffset.Z, -look.iconOffset.W));
    }
}
