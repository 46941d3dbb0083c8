using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace GenericOffers;

/// <summary>An offer put together from behaviours. One of them says when it is active; the others have a say in it, or follow it.</summary>
public sealed class GenericOffer : BundleOffer
{
    public List<GenericOfferBehavior> behaviors = [];
    public GenericOfferVisualConfig? visualConfig;

    public IReadOnlyList<GenericOfferBehavior> Behaviors => behaviors;

    public IGenericOfferBehavior_Active ActiveBehavior { get; private set; } = null!;

    public override bool IsOffered => ActiveBehavior.IsActive;

    public override string Title => FromAfar?.Title is { Length: > 0 } title ? title : base.Title;

    public override string About => FromAfar?.SaleValueStr is { Length: > 0 } special ? special : base.About;

    public override Sprite? Picture => FromAfar?.BackgroundSprite ?? base.Picture;

    public override string Limit => Find<GenericOfferBehavior_LimitedBuyCount>() is { MaxCount: > 1 } count
        ? string.Format(T._("Offer/X left"), count.MaxCount - count.BoughtCount) : base.Limit;

    /// <summary>The picture on its button beside the world.</summary>
    public Sprite? ButtonIcon => visualConfig?.buttonIcon ?? Picture;

    public override BundleOfferPopup? OwnPopup => visualConfig?.popupPrefab;

    public override SceneObject? OwnCard => visualConfig?.bannerPrefab;

    public override double RemainingTime => Find<GenericOfferBehavior_Timer>()?.RemainingTime ?? 0;

    public override CIAPTargetProduct TargetProduct =>
        Find<IGenericOfferBehavior_DiscountTrigger>() is { IsOnDiscount.Value: true, DiscountProduct: { } cheaper } ? cheaper : base.TargetProduct;

    /// <summary>What it is sold as: its own product first, then those of its discounts.</summary>
    public IEnumerable<CIAPTargetProduct> Products =>
        (Find<IGenericOfferBehavior_DiscountTrigger>()?.AllProducts ?? []).Prepend(productToBonus.TargetProduct).Distinct();

    /// <summary>The offer's button has a badge.</summary>
    public bool HasNoti => Find<GenericOfferBehavior_NotificationByCondition>() is { HasNoti.Value: true };

    /// <summary>The first one of that kind.</summary>
    public T? Find<T>() where T : class => behaviors.OfType<T>().FirstOrDefault();

    public override void OnOfferDisplayed()
    {
        base.OnOfferDisplayed();
        Find<GenericOfferBehavior_PopupShowedTrigger>()?.onPopupShowedEvent.Invoke();
    }

    private GenericOfferBehavior_DynamicVisualConfig? FromAfar => Find<GenericOfferBehavior_DynamicVisualConfig>();

    protected override void DoInitBind()
    {
        base.DoInitBind();
        ActiveBehavior = behaviors.OfType<IGenericOfferBehavior_Active>().First();
        foreach (GenericOfferBehavior behavior in behaviors) behavior.Offer = this;
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(ActiveBehavior.OnActivated, OnOfferChanged.Invoke);
        Listen(ActiveBehavior.OnDeactivated, OnOfferChanged.Invoke);
        Listen(Find<IGenericOfferBehavior_DiscountTrigger>()?.IsOnDiscount, OnOfferChanged.Invoke);
        foreach (CIAPTargetProduct cheaper in Products.Skip(1)) Listen(cheaper.OnPurchased, Receive);
    }
}

public abstract class GenericOfferBehavior : AssetContent
{
    public GenericOffer Offer { get; internal set; } = null!;
}

public interface IGenericOfferBehavior_Active
{
    /// <summary>Everybody knows already that it is active.</summary>
    CallbackList<IGenericOfferBehavior_Active> OnActivating { get; }

    CallbackList<IGenericOfferBehavior_Active> OnActivated { get; }
    CallbackList<IGenericOfferBehavior_Active> OnDeactivating { get; }
    CallbackList<IGenericOfferBehavior_Active> OnDeactivated { get; }

    bool IsActive { get; }

    /// <summary>Tells one time from the next.</summary>
    string ActivationId { get; }

    /// <summary>Begins the offer if nothing forbids it, whatever its triggers say.</summary>
    void TryActivate();

    void TryDeactivate();
}

/// <summary>Has a say in when the offer begins or ends.</summary>
public interface IGenericOfferActivationTrigger
{
    CallbackList OnTriggerChanged { get; }
    bool ShouldActivate { get; }
    bool ShouldDeactivate { get; }
}

/// <summary>Keeps an offer from becoming active. It never ends one.</summary>
public interface IGenericOfferActivationAllowance
{
    CallbackList OnAllowanceChanged { get; }
    bool IsAllowed { get; }
}

public interface IGenericOfferResetableBehavior
{
    /// <summary>Puts everything back to before the offer began.</summary>
    void ResetBehavior();
}
