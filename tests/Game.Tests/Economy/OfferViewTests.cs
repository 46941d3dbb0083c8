using Engine;
using Game.Tests.Library;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Economy;

/// <summary>What players see of boosts and prices.</summary>
public sealed class OfferViewTests : IDisposable
{
    private const string Factory = "@scenes/parts/factory/contents";

    private readonly OpenScene _scene = new($"""
        <WorldBench contents="{Factory}#factory-contents" services="@game/services" world="{Factory}#factory" gold="150" diamonds="3" tickets="1"
          ready="offers.active = true"/>
        <Rect id="offers" active="false">
          <Rect id="boost"><PowerUpView powerUp="VideoGold" type="Gold"/></Rect>
          <Rect id="other"><PowerUpView powerUp="VideoGold" NoThanksEvent="news.text = 'no'"/></Rect>
          <Rect id="news"><UiLabel/></Rect>
          <Rect id="prices"><CostCSOListView_001 currencyViewPrefab="price" spawnRoot="lines"/><Rect id="lines"><Rect><CurrencyView/></Rect></Rect></Rect>
          <Rect id="rewards"><RewardValueListView_001 viewPrefab="reward" viewsRoot="rewards"/></Rect>
        </Rect>
        <Use template="@ui/tooltip"/>
        """, """<Rect id="price"><CurrencyView/></Rect><Rect id="reward"><PlainRewardView/></Rect>""");

    static OfferViewTests() => TypeCatalog.Add(typeof(OfferViewTests).Assembly);

    public OfferViewTests() => _scene.Wait(0.5);

    private static World World => World.Shown!;

    public void Dispose() => _scene.Dispose();

    [Fact]
    public void A_video_brings_a_boost_once()
    {
        PowerUpView view = _scene.Get<PowerUpView>("boost");
        List<int> changes = [];
        view.DataChanged += (_, mask, _) => changes.Add(mask);
        view.ShowAd();
        Assert.Equal((60, true, 0), (Math.Round(view.PowerUp!.Remaining), changes.TrueForAll(mask => mask == 1), World.Universe.Tickets));
        changes.Clear();
        _scene.Wait(1.1);
        Assert.Equal([2, 2, 2], changes);

        // There is no other video, and the button can be pressed again.
        view.ShowAd();
        view.ShowAd();
        Assert.Equal(2, Device.Dialogs.Count);
        view.Deny();
        Assert.Equal("no", _scene.Get<UiLabel>("news").Text);
    }

    [Fact]
    public void A_list_of_prices_is_paid_as_a_whole_or_not_at_all()
    {
        ConstantCurrencyCostCSO gold = new() { currency = Currency.Gold, cost = 100 }, more = new() { currency = Currency.Gold, cost = 40 },
            diamonds = new() { currency = Currency.Diamond, cost = 5 };
        CostCSOListView_001 prices = _scene.Get<CostCSOListView_001>("prices");
        prices.Setup([gold, diamonds]);
        _scene.Wait(0.05);
        Assert.Equal([100, 5], Lines());
        Assert.Equal((false, false), (prices.CanBuy, prices.TrySpendOrShowTooltip(default)));
        Assert.Equal((150, "Not enough diamonds"), (World.Gold, SimpleTooltip.Current!.CurrentText));
        diamonds.cost = 3;
        diamonds.InvokeCostChanged();
        Assert.Equal([100, 3], Lines());
        Assert.Equal((true, true), (prices.CanBuy, prices.TrySpendOrShowTooltip(default)));
        Assert.Equal((50, 0), (World.Gold, World.Diamond));

        prices.TearDown();
        gold.cost = 30;
        prices.Setup([gold, more]);
        Assert.False(prices.CanBuy);
        World.AddGold(20);
        Assert.True(prices.CanBuy);

        IEnumerable<double> Lines() => _scene["lines"].GetAllInChildren<CurrencyView>().Select(line => line.Amount);
    }

    [Fact]
    public void A_list_of_rewards_makes_room_for_the_next()
    {
        RewardValueListView_001 list = _scene.Get<RewardValueListView_001>("rewards");
        list.SetRewards([new(RewardType.None, 5), new(RewardType.None, 6)]);
        list.SetRewards([new(RewardType.None, 7)]);
        Assert.Equal([7], Shown());
        list.Enabled = false;
        Assert.Empty(Shown());

        IEnumerable<double> Shown() => _scene["rewards"].GetAllInChildren<PlainRewardView>().Select(view => view.Data!.amount);
    }
}

internal sealed class PlainRewardView : LifeCycleView<RewardValue>;
