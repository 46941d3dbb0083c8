using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using RemoteConfig;
using Varrow;
using Varrow.Idle;

namespace Shop;

/// <summary>Pays at once what the factory earns in some time. The player uses up those they hold before they buy another.</summary>
public class ShopItemTimeTravelCSO : AShopItemSingleCSO
{
    /// <summary>In seconds.</summary>
    public double itemTimeValue;

    /// <summary>The world whose earnings the item pays; the item's own world if none is selected.</summary>
    public WorldSelector worldSelector = new();

    /// <summary>What the makers call the money.</summary>
    public string rewardKey = "";

    public CallbackList<ShopItemTimeTravelCSO> OnItemAmountChanged { get; set; } = new();

    public double ItemTimeValue => itemTimeValue;

    public WorldSelector WorldSelector => worldSelector;

    public string RewardKey => rewardKey;

    /// <summary>How many of them the player holds.</summary>
    [field: Saved("ItemAmount")] public int ItemAmount { get; private set; }

    /// <summary>The reward as the player saw it last.</summary>
    [field: Reset] public IComposedReward? Reward { get; private set; }

    protected override RewardValue Good
    {
        get
        {
            if (Reward == null) CalculateReward();
            return RewardValueListView_001.ToRewardValue(Reward!);
        }
    }

    protected World EarningWorld => worldSelector.GetWorld() ?? World;

    protected virtual double Earnings => EarningWorld.GetTimeTravelValue(itemTimeValue);

    public void CalculateReward() => Reward = RewardRemoteConfig.Create(rewardKey, Earnings);

    /// <param name="value">Below 0 to take some away.</param>
    public void ChangeItemAmount(int value)
    {
        ItemAmount += value;
        TryRefreshCurrentBuyer();
        OnItemAmountChanged.Invoke(this);
    }

    public override void AttemptPurchase()
    {
        if (ItemAmount > 0) UseItem();
        else base.AttemptPurchase();
    }

    public void UseItem()
    {
        TimeTravelBoost();
        GiveGood();
        ChangeItemAmount(-1);
    }

    /// <summary>Lets everything else that takes time get on by as much.</summary>
    public void TimeTravelBoost() => EarningWorld.ReceiveTimeTravelBoost(itemTimeValue);

    protected override ShopItemBuyerCSO? FindBuyer() => ItemAmount > 0 ? null : base.FindBuyer();

    protected override void OnBought(ShopItemBuyerCSO buyer)
    {
        TimeTravelBoost();
        base.OnBought(buyer);
    }
}

/// <summary>Pays what the village earns. Only one that the player held helps the factory, too.</summary>
public sealed class ShopItemTimeTravelVillageCSO : ShopItemTimeTravelCSO
{
    protected override double Earnings => Math.Round(EarningWorld.VillageManager?.GetTimeTravelValue(itemTimeValue) ?? 0);

    protected override void OnBought(ShopItemBuyerCSO buyer) => GiveGood();
}

/// <summary>Calls while the player holds some of the item above it.</summary>
public sealed class ShopItemTimeTravelNotiCSO : NotiCSO
{
    private ShopItemTimeTravelCSO _timeTravelItem = null!;

    protected override bool FindNoti() => _timeTravelItem.ItemAmount > 0;

    protected override void OnParentSet() => _timeTravelItem = RequireNearestParent<ShopItemTimeTravelCSO>();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(_timeTravelItem.OnItemAmountChanged, CheckNoti);
        CheckNoti();
    }
}

/// <summary>What the older shops of the world still owe the player for nothing, they hold from now on.</summary>
public sealed class ShopSectionTimeTravelMigraterCSO : ComposedSO
{
    public List<ShopItemTimeTravelCSO> timeTravelItems = [];

    /// <summary>What nothing here is like stays owed.</summary>
    public void MigrateTimeTravelItems()
    {
        foreach (TimeTravelData owed in (World.Shop?.TimeTravels ?? []).Concat(World.VillageManager?.Shop?.TimeTravels ?? []))
        {
            if (owed.FreeClaims <= 0
                || timeTravelItems.Find(item => item.ItemTimeValue == owed.Config.bonus
                    && item is ShopItemTimeTravelVillageCSO == owed.IsOfVillage) is not { } same) continue;
            same.ChangeItemAmount(owed.FreeClaims);
            owed.FreeClaims = 0;
        }
    }

    protected override void DoResume()
    {
        base.DoResume();
        MigrateTimeTravelItems();
    }
}

/// <summary>Time that the player is given lies on the shelf, as the item that fits it best.</summary>
public sealed class ShopSectionTimeTravelRewardReceiverCSO : RewardReceiver
{
    public List<ShopItemTimeTravelCSO> timeTravelItems = [];

    protected override bool ShouldProcess(RewardGivingAction rga) =>
        rga.RewardType is RewardType.TimeTravel or RewardType.TimeTravelItem && rga.World == World && timeTravelItems.Count > 0;

    protected override void Receive(GivenRewardData? given)
    {
        double seconds = given!.givingData.Seconds;
        ShopItemTimeTravelCSO best = FindBest(seconds);
        best.ChangeItemAmount((int)Math.Max(1, Math.Round(seconds / best.ItemTimeValue)));
    }

    /// <returns>That which leaves the least, and of equal ones the last. If all are too long, the shortest.</returns>
    private ShopItemTimeTravelCSO FindBest(double seconds) =>
        timeTravelItems.Where(item => item.ItemTimeValue <= seconds).Reverse().MinBy(item => seconds % item.ItemTimeValue)
            ?? timeTravelItems.MinBy(static item => item.ItemTimeValue)!;
}

/// <summary>Shows it on the shelf, with what the time is worth now.</summary>
public class ShopItemTimeTravelTransactionView : ShopItemCSOView_Transaction<ShopItemTimeTravelCSO>
{
    public Sprite? Picture => Data?.picture;

    public double ItemTimeValue => Data?.ItemTimeValue ?? 0;

    public int ItemAmount => Data?.ItemAmount ?? 0;

    public bool IsHeld => ItemAmount > 0;

    public double RewardAmount => Data?.Reward?.GetAmount() ?? 0;

    public Sprite? RewardIcon => Data?.Reward is { } reward ? GameConfig.Instance.GetRewardInfo(reward.Type)?.Icon : null;

    public override void OpenDetails() => PopupController.Open<ShopItemTimeTravelPurchaseConfirmationPopup>(Data);

    protected override void Follow(ShopItemTimeTravelCSO data)
    {
        base.Follow(data);
        data.CalculateReward();
        Listen(data.OnItemAmountChanged, TriggerChangedAll);
    }
}

public sealed class ShopItemTimeTravelPurchaseConfirmationPopup : MVCViewPopup<ShopItemTimeTravelCSO>;

public sealed class ShopItemTimeTravelTransactionView_InConfirmPopup : ShopItemTimeTravelTransactionView
{
    public void PurchaseWithCurrency()
    {
        if (Data is not { } item || Cost is not { } cost) return;
        if (!cost.CalculateAffordable())
        {
            MissingMoney.Tell(cost.Currency, Input.Pointer);
            return;
        }
        GetInParents<Popup>()?.OnCloseButtonClicked();
        item.AttemptPurchase();
    }
}
