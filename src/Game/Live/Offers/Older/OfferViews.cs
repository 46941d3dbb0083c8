using Engine;
using KZRA.Core.MVC;

namespace Varrow;

/// <summary>Shows an offer and sells what it has. Bindings with <c>on=dynamic</c> follow its time.</summary>
public sealed class OfferView : View<ProductOffer>
{
    /// <summary>What else must hold for it to be sold here.</summary>
    public CompoundConditions availability = new();

    public DesignerEvent? onPurchased, onExpired;

    public bool Available => Data is { Available: true } && availability.MeetsOrEmpty;

    public bool LastChance => Data is { CurrentState: ProductOffer.State.LastChance };

    public bool IsRunning => Data is { CurrentState: ProductOffer.State.Activated };

    public double RemainingTime => IsRunning ? Math.Max(0, Data!.RemainingTime) : 0;

    /// <summary>The second product of an offer that has two.</summary>
    public Inventory.Product? SecondProduct => (Data as DoubleProductOffer)?.SecondEffectiveProduct;

    public bool HasSecondProduct => SecondProduct != null;

    public void Purchase() => Data?.Purchase(PurchaseContext.At(this, Data.EffectiveProduct?.id ?? ""));

    public void PurchaseSecond() => (Data as DoubleProductOffer)?.PurchaseSecond(PurchaseContext.At(this, SecondProduct?.id ?? ""));

    public void CallPopup() => Data?.Open();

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

/// <summary>The button beside a world, for the offer that matters most just now.</summary>
public sealed class OfferButton : View<OfferManager>
{
    /// <summary>For offers without a picture of their own.</summary>
    public Sprite? sprite;

    public ProductOffer? PriorOffer => Data?.OfferForBannerNotice;

    public bool HasOffer => PriorOffer != null;

    public Sprite? Sprite => PriorOffer?.OverrideOfferButton ?? sprite;

    public bool LastChance => PriorOffer is { CurrentState: ProductOffer.State.LastChance };

    public bool ShowTimer => PriorOffer is { CurrentState: not ProductOffer.State.LastChance, OfferDuration: > 0 and < 9e19 };

    public double Remaining => PriorOffer?.RemainingTime ?? 0;

    public void ShowPopup() => PriorOffer?.Open();

    protected override void Follow(OfferManager data)
    {
        Listen(data.OnNoticeBannerOfferChanged, TriggerChangedAll);
        foreach (ProductOffer offer in data.offers) Listen(offer.TimerChanged, TriggerChanged_Dynamic);
    }
}

/// <summary>One thing that a product brings, in a place of a <see cref="ProductView"/> for things of its kind.</summary>
public sealed class ProductBonusView : View<Inventory.Bonus>
{
    public Inventory.BonusType bonusType;

    /// <summary>The manager whose cards they are.</summary>
    public Supervisor? Sup => Data?.data as Supervisor;

    public int Amount => Data?.AmountInt ?? 0;
}
