using Engine;
using Game.Tests.Factory;
using Game.Tests.Runtime;
using GameFrameworkV1.Compositions.Values;
using OstrelExtra.Composition;
using Shop;
using Shop2;
using Varrow;
using Varrow.Idle;
using static Varrow.ProductOffer;

namespace Game.Tests.Live;

/// <summary>What the game sold and offered before, in the scenes that still have it.</summary>
public sealed class OlderOfferTests : IDisposable
{
    private readonly GameRun _run = new();
    private Scene _scene = null!;

    private static World World => World.Shown!;

    public void Dispose()
    {
        _run.Dispose();
        Assert.Empty(StaticLeaks.Found);
    }

    [Fact]
    public void Goods_are_paid_with_all_that_they_cost_and_run_out()
    {
        Open("older-shop");
        ShopItem horseshoe = World.Shop!.GetChildren<ShopItem>().Single(static item => item.SoldOut != null);
        horseshoe.Purchase();
        Assert.Equal((3000, false), (World.Gold, horseshoe.IsSoldOut));
        horseshoe.Purchase();
        Assert.Equal((4000, true), (World.Gold, horseshoe.IsSoldOut));

        SetForSale bag = World.Shop!.GetChild<SetForSale>()!;
        // Earned coins bring diamonds, too, by missions of this factory.
        double diamonds = World.Diamond;
        bag.AttemptPurchase();
        Assert.Equal((3500, diamonds - 3, 10), (World.Gold, World.Diamond, World.BizPoint));
        World.SpendDiamond(World.Diamond - 2);
        bag.AttemptPurchase();
        Assert.Equal((false, 3500, 2, 10), (bag.Affordable.IsAffordable, World.Gold, World.Diamond, World.BizPoint));
    }

    [Fact]
    public void A_good_for_members_comes_for_diamonds_or_with_an_offer()
    {
        Store.Platform = new Services.LocalStore(TestFolder.New(), []);
        Open("older-shop");
        VIPExclusiveShopItemView card = Find<VIPExclusiveShopItemView>();
        World.SpendDiamond(World.Diamond - 4);
        card.OnPurchaseFromCostsPressed();
        Assert.Equal((2200, false), (World.Gold, card.IsSoldOut));
        World.SpendDiamond(World.Diamond);
        card.OnPurchaseFromCostsPressed();
        Assert.Equal((2200, false), (World.Gold, card.IsSoldOut));
        card.OnMainContentPressed();
        ProductOffer bag = Assert.IsType<ProductOffer>(OfferPopupController.Instance!.Container.Current!.PopupData);
        bag.Purchase(null);
        Pay();
        Assert.Equal((2400, true), (World.Gold, card.IsSoldOut));
        card.OnPurchaseFromCostsPressed();
        Assert.Equal(2400, World.Gold);
    }

    [Fact]
    public void The_village_has_its_own_tab_as_soon_as_somebody_lives_there()
    {
        Open("older-shop");
        ShopView shop = Find<ShopView>();
        Assert.Equal((true, false, true, true), (shop.HasVillageTab, shop.ShowVillageTabBtn, shop.ShowFakeVillageTabBtn, shop.FakeVillageTooltip_BuildWS));
        World.VillageManager!.Buildings[0].Unlock(true);
        Assert.Equal((true, false, false), (shop.ShowVillageTabBtn, shop.ShowFakeVillageTabBtn, shop.FakeVillageTooltip_BuildWS));

        // Its hours bring village coins, and nothing for the factory.
        double passed = 0, gold = World.Gold;
        World.OnTimeTravelBoostReceived += (_, seconds) => passed += seconds;
        TimeTravelData hours = Assert.Single(shop.VillageTravels!);
        hours.FreeClaims = 1;
        Assert.Equal((true, false), (hours.TryClaim(World), hours.TryClaim(World)));
        Assert.Equal((240, gold, 0), (World.VillageCoin, World.Gold, passed));
    }

    [Fact]
    public void What_a_product_brings_is_given_once_wherever_it_was_bought()
    {
        Store.Platform = new Services.LocalStore(TestFolder.New(), []);
        Open("sale");
        PopupController.CloseAll();
        ShopItemTransactionView[] wares = [.. _scene.Roots.SelectMany(static root => root.GetAllInChildren<ShopItemTransactionView>())];
        Assert.Equal(("$1.99", 100), (wares[1].ProductPrice, wares[1].Amount));
        wares[1].OnItemClicked();
        Assert.Equal(0, World.BizPoint);
        Pay();
        Assert.Equal(100, World.BizPoint);
        World.SpendDiamond(World.Diamond - 8);
        wares[0].Buy();
        World.SpendDiamond(World.Diamond);
        wares[0].Buy();
        Assert.Equal(105, World.BizPoint);

        Assert.Equal((true, false), (Find<TicketOfferView>().ShouldShowStoreTickets, Thanks()));
        Store.Instance.Purchase("monday_1", null);
        Pay();
        Assert.Equal((10, true), (World.Universe.Tickets, Thanks()));

        static bool Thanks() => WholeGame.Find<VariableBoolCSO_Saveless>("thanks").Value;
    }

    [Fact]
    public void A_great_sale_gives_every_bundle_that_it_shows_and_each_purchase_counts_once()
    {
        Store.Platform = new Services.LocalStore(TestFolder.New(), []);
        Open("sale");
        PopupController.CloseAll();
        GenericOffers.GenericOffer sale = Assets.Find<GenericOffers.GenericOffer>("sale")!;
        sale.Open();
        _run.Frame(0.1);
        SceneObject popup = PopupController.Top!.Object;
        GenericOffers.GenericOfferBehavior_BlackFriday_VisualConfig look =
            popup.GetInChildren<GenericOffers.GenericOfferBehavior_BlackFriday_VisualConfigView>()!.Data!;
        Assert.Equal(("Great sale 1", "BLACK FRIDAY no. 1"), (look.PopUpDisplayName, look.BannerDisplayName));
        List<double> goods = [.. popup.GetInChildren<GenericOffers.GenericOfferBehavior_RewardBundleGroupView>()!.RewardBundles!
            .SelectMany(static bundle => bundle.Rewards).Select(static reward => reward.GetAmount())];
        double diamonds = World.Diamond;
        Store.Instance.Purchase("dice_bag");
        Pay();
        Assert.Equal(goods, [World.Diamond - diamonds, World.Universe.Tickets, World.BizPoint]);
        Assert.Equal((1, 0), Sold());
        Store.Instance.Purchase("monday_1");
        Pay();
        Store.Instance.Purchase("monday_2");
        Pay();
        Assert.Equal((2, 1), Sold());

        static (double All, double Tickets) Sold() =>
            (Assets.Find<VariableDoubleCSO>("times-sold")!.Value, Assets.Find<VariableDoubleCSO>("times-tickets")!.Value);
    }

    [Fact]
    public void Chests_are_sold_one_by_one_in_a_batch_for_a_video_or_for_nothing()
    {
        Open("older-shop");
        ShopChestItemCSO[] boxes = [.. World.Shop!.GetChildren<ShopChestItemCSO>()];
        (ShopChestItemCSO free, ShopChestItemCSO sold, ShopChestItemCSO film) = (boxes[0], boxes[1], boxes[2]);
        int together = 0;
        sold.Chest.OnBatchOpened += (_, results) => together = results.Count;

        World.SpendGold(1500);
        ShopChestItemView_InConfirmationPopup view = _scene.Roots.SelectMany(static root => root.GetAllInChildren<ShopChestItemView_InConfirmationPopup>(true))
            .First();
        view.Setup(sold);
        Assert.Equal(2, view.BatchAmount);
        sold.TryPurchaseBatch(5);
        Assert.Equal((2, 100, 0), (together, World.Gold, sold.Chest.UnopenedCount));

        // Three a day, with a minute between them
        for (int i = 0; i < 4; i++, _run.Rest(61), _run.Frame(0.1))
        {
            Assert.Equal(i < 3, free.Purchasing!.CanPurchase);
            free.AttemptPurchase();
            Assert.False(free.Purchasing.CanPurchase);
        }
        Assert.Equal(3, free.GetChild<ShopChestDailyCountCSO>()!.Value);

        long tickets = World.Universe.Tickets;
        film.AttemptPurchase();
        Assert.Equal(tickets, World.Universe.Tickets);
        film.AttemptPurchase();
        Assert.Equal(tickets - 1, World.Universe.Tickets);
    }

    [Fact]
    public void An_older_offer_pays_once_for_a_video_and_whoever_came_with_it_goes()
    {
        Open("older-visit");
        RewardManager rewards = World.RewardManager;
        rewards.EnsureVIPInvestor(true);
        double gold = World.Gold;
        PopupController.Open<VIPInvestorPopup>();
        _run.Frame(0.1);
        VIPInvestorPopup popup = (VIPInvestorPopup)PopupController.Top!;
        Assert.InRange(popup.Value, 100, 200);
        popup.OnRVPressed();
        popup.OnRVPressed();
        Assert.Equal((gold + popup.Value, false), (World.Gold, rewards.VIPInvestor.IsAvailable.Value));
        Assert.True(_scene.Roots.Select(static root => root.GetInChildren<Brackwen.RVOfferFeature.InvestorVisit>())
            .First(static visit => visit != null)!.IsPositiveEmotion);
    }

    [Fact]
    public void At_an_event_offers_take_turns_on_their_button_the_newest_first()
    {
        const string Bag = """<offerTokenSelector provider="tokens" key="once"/><offerDuration provider="times" key="long"/><product provider="@store#Inventory" key="factory_4"/>""";
        ContentFolder.Put("game/west/bags.xml", $"""
            <Assets>
              <OfferManager id="bags" globalContentId="test/bags" offers="red; blue"/>
              <OfferTokenProvider id="tokens" globalContentId="test/tokens"><tokens><TokenValue key="once" constant="true"/></tokens></OfferTokenProvider>
              <CommonKeyedValues id="times"><doubleValues><DoubleValue key="long" value="9999"/></doubleValues></CommonKeyedValues>
              <ProductOffer id="red" globalContentId="test/red" key="red" forLte="true">{Bag}</ProductOffer>
              <ProductOffer id="blue" globalContentId="test/blue" key="blue" forLte="true">{Bag}</ProductOffer>
            </Assets>
            """);
        Open("dice-trip");
        OfferManager bags = WholeGame.Find<OfferManager>("bags");
        bags.offers[0].ManualActivate();
        _run.Play(100, 0.5);
        bags.offers[1].ManualActivate();
        string seen = "";
        for (int i = 0; i < 4; i++, _run.Play(60, 0.5)) seen += bags.OfferForBannerNotice!.key + " ";
        Assert.Equal("blue blue red red ", seen);
    }

    [Fact]
    public void One_offer_follows_the_other_and_each_opens_by_itself()
    {
        Store.Platform = new Services.LocalStore(TestFolder.New(), []);
        Open("older-offers");
        OfferManager offers = World.OfferManager!;
        (ProductOffer bag, DoubleProductOffer pair) = (offers.offers[0], (DoubleProductOffer)offers.offers[1]);
        Assert.Equal((bag, bag, State.Activated, State.Waiting), (Read(), offers.OfferForBannerNotice, bag.CurrentState, pair.CurrentState));
        // It does not end while it is read.
        Play(25);
        Assert.Equal(State.Activated, bag.CurrentState);
        OfferPopupController.Instance!.Container.DismissAllPopups();
        Play(1);
        Assert.Equal((State.LastChance, bag), (bag.CurrentState, Read()));
        OfferPopupController.Instance.Container.DismissAllPopups();
        Play(1);
        Assert.Equal((State.Expired, State.Activated), (bag.CurrentState, pair.CurrentState));

        pair.Purchase(null);
        Pay();
        Assert.Equal((State.Activated, 480), (pair.CurrentState, World.Diamond));
        // The other one's goods are of the same category: that one is sold, too.
        pair.PurchaseSecond(null);
        Pay();
        Assert.Equal((State.Purchased, State.Purchased, 1580), (pair.CurrentState, bag.CurrentState, World.Diamond));

        // Saved and read again. A new token lets only the first one run once more.
        PersistentData record = new();
        ((IDataPersistent2)offers).SavePersistentData(record);
        offers.Reset();
        Assert.Equal(State.Waiting, pair.CurrentState);
        ((IDataPersistent2)offers).LoadPersistentData(record);
        Assert.Equal((State.Purchased, true, false), (pair.CurrentState, bag.MultiplePurchases, pair.MultiplePurchases));

        object? Read() => OfferPopupController.Instance?.Container.Current?.PopupData;

        void Play(double seconds) => _run.Play(seconds, 0.05);
    }

    [Fact]
    public void Members_take_their_coins_once_and_read_what_comes_when()
    {
        Store.Platform = new Services.LocalStore(TestFolder.New(), []);
        Open("club");
        SubscriptionView club = _scene.Roots.Select(static root => root.GetInChildren<SubscriptionView>()).First(static view => view != null)!;
        Assert.Equal(("Free for 3 days, then $6.99/month", false, false), (club.PriceText, club.Subscribed, club.HasDailyReward));
        club.Purchase();
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Until(() => club.HasDailyReward, 0.05);
        club.ConsumeDailyReward();
        club.ConsumeDailyReward();
        Assert.Equal((500, false), (World.Gold, club.HasDailyReward));
        Assert.Equal(0, club.TimeToNextWeeklyReward % 86_400);
        club.ToggleDetailedTimer();
        Assert.NotEqual(0, club.TimeToNextWeeklyReward % 86_400);
    }

    private T Find<T>() where T : SceneComponent => _scene.Roots.SelectMany(static root => root.GetAllInChildren<T>(true)).First();

    private void Pay()
    {
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Until(static () => Store.Instance.ProductUnderWay == null, 0.05);
    }

    [Fact]
    public void A_starter_pack_is_given_once_however_often_it_opens()
    {
        Open("bundle");
        int given = 0;
        Assets.Load<RewardBundleCSO>("scenes/parts/factory/sale#starter-goods")!.OnRewardsGiven += _ => given++;
        for (int i = 0; i < 2; i++)
        {
            PopupController.Open<SmallStarterPackPopup>(data: new SmallStarterPackPopup.Data { autoClaim = true });
            _run.Until(static () => PopupController.Top is SmallStarterPackPopup, 0.05);
            _run.Play(1, 0.05);
            PopupController.CloseAll();
        }
        Assert.Equal(1, given);
    }

    private void Open(string scene)
    {
        _scene = Scenes.Load(scene)!;
        _run.Play(2, 0.05);
    }
}
