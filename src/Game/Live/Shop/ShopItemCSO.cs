using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.MVCxSpawner;
using OstrelExtra.Composition;
using Varrow;

namespace Shop;

public enum BuyingRequirementType
{
    Free = 0,
    RV = 1,
    Currency = 2,
}

/// <summary>One way to get something: for nothing, for a video, or for money of the game.</summary>
public sealed class ShopItemBuyerCSO : ComposedSO
{
    public BuyingRequirementType requirementType;

    /// <summary>For <see cref="BuyingRequirementType.Currency"/>.</summary>
    public CurrencyCostCSO? currencyCost;

    /// <summary>What reports call the video.</summary>
    public Mediation.RewardType rvType;

    /// <summary>It is paid for; before whoever started it hears of it.</summary>
    public event Action<ShopItemBuyerCSO>? OnBought;

    public BuyingRequirementType RequirementType => requirementType;

    public CurrencyCostCSO? CurrencyCost => currencyCost;

    protected override bool DoHasPersistentData => false;

    /// <param name="purchased">Hears whether it worked.</param>
    public void Purchase(Action<bool>? purchased)
    {
        if (requirementType == BuyingRequirementType.RV) Mediation.ShowRewardedVideoIfAvailable(rvType, End);
        else if (requirementType == BuyingRequirementType.Free) End(true);
        else if (currencyCost?.CalculateAffordable() == true)
        {
            currencyCost.SpendAttempt();
            End(true);
        }
        else End(false);

        void End(bool isPaid)
        {
            if (isPaid) OnBought?.Invoke(this);
            purchased?.Invoke(isPaid);
        }
    }
}

/// <summary>Something that the shop sells, and the way in which the player can get it now.</summary>
public abstract class ShopItemCSO : ComposedSO, IDataWithPresenter
{
    /// <summary>For reports on what was spent.</summary>
    public string analyticsContext = "shop", analyticsItem = "";

    public List<ShopItemBuyerCSO> buyers = [];
    public View? itemView;

    public event Action<ShopItemCSO>? OnCurrentBuyerChanged;

    public IReadOnlyList<ShopItemBuyerCSO> Buyers => buyers;

    /// <summary>The player can make use of it.</summary>
    public virtual bool IsOffered => true;

    /// <summary>Null while the player can't get it.</summary>
    public ShopItemBuyerCSO? CurrentBuyer { get; private set; }

    protected override bool DoHasPersistentData => false;

    public IPresenter? GetPresenter() => itemView == null ? null : new DynamicPresenterWithView(itemView);

    public void TryRefreshCurrentBuyer()
    {
        ShopItemBuyerCSO? buyer = FindBuyer();
        if (buyer == CurrentBuyer) return;
        CurrentBuyer = buyer;
        OnCurrentBuyerChanged?.Invoke(this);
    }

    protected virtual ShopItemBuyerCSO? FindBuyer() => buyers.FirstOrDefault();

    /// <summary>Gives the player what was paid for.</summary>
    protected abstract void OnBought(ShopItemBuyerCSO buyer);

    protected ResourceContextual.AllScope Report() => new(analyticsContext, analyticsItem);

    protected override void DoReset()
    {
        base.DoReset();
        CurrentBuyer = null;
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (ShopItemBuyerCSO buyer in buyers) buyer.OnBought += Receive;
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryRefreshCurrentBuyer();
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (ShopItemBuyerCSO buyer in buyers) buyer.OnBought -= Receive;
    }

    private void Receive(ShopItemBuyerCSO buyer)
    {
        OnBought(buyer);
        TryRefreshCurrentBuyer();
    }
}
