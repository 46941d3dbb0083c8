/*
 * Backs two shop offers: time that passes at once, and business points for diamonds. A click on a
 * time offer first tries a free claim; if that fails, it opens the same purchase popup that the
 * business point offer uses. What the popup gets is a data object with goods, cost, title and
 * analytics context, and for time that object also passes the time after the base purchase.
 */
using Engine;
using KZRA.Core.MVC;
using Shop;
using Varrow;
using Varrow.Idle;

/// <summary>Time that the player is about to pay for.</summary>
public sealed class TimeTravelPurchaseData : SimpleRewardValuePurchaseData
{
    private readonly TimeTravelData _travel;

    public TimeTravelPurchaseData(World world, TimeTravelData travel) : base(world, [travel.GetGood(world)], [travel.Config.cost], T._("Shop/Time"))
    {
        _travel = travel;
        SetAnalyticInfo(world.Shop?.AnalyticsContext ?? "", "time_travel");
    }

    public override void Purchase()
    {
        // Runs before the time passes, so an exception in the base purchase leaves the time
        // unspent.
        base.Purchase();
        _travel.PassTime(World!);
    }
}

public sealed class TimeTravelView : View<TimeTravelData>
{
    private const int FlyingCoins = 10;

    /// <summary>In seconds.</summary>
    public double Duration => Data?.Config.bonus ?? 0;

    /// <summary>
    /// Also false while the view has no data.
    /// </summary>
    public bool Free => Data is { FreeClaims: > 0 };

    public double Price => Data?.Config.cost.amount ?? 0;

    public void OnClick()
    {
        if (Data is not { } travel || World.Shown is not { } world) return;
        // TryClaim alone decides between free and paid; Free is not asked here.
        if (travel.TryClaim(world))
            CommonUI.Current?.SpawnFlyingCurrency(FlyingCoins, Transform.Position, travel.IsOfVillage ? Currency.VillageCoin : Currency.Gold);
        else PopupController.Open<SimpleRewardValuePurchasePopup>(new TimeTravelPurchaseData(world, travel));
    }

    protected override void Follow(TimeTravelData data) => Listen(data.OnChanged, TriggerChangedAll);
}

/// <summary>Business points for diamonds.</summary>
public sealed class DiamondForBizPointView : View<ShopConfig.Item>
{
    public double Bonus => Data?.bonus ?? 0;

    public double Price => Data?.cost.amount ?? 0;

    public void OnButtonClicked()
    {
        if (Data is { } item && World.Shown is { } world)
            PopupController.Open<SimpleRewardValuePurchasePopup>(new SimpleRewardValuePurchaseData(
                world, [new RewardValue(RewardType.BizPoint, item.bonus)], [item.cost], T._("Currency/Business points"))
                    .SetAnalyticInfo(world.Shop?.AnalyticsContext ?? "", "biz_point"));
    }
}
