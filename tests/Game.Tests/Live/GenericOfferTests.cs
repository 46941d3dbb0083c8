using Engine;
using Game.Tests.Factory;
using Game.Tests.Runtime;
using GenericOffers;
using Services;
using Shop;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Live;

/// <summary>Several offers at one stall.</summary>
public sealed class GenericOfferTests : IDisposable
{
    private readonly GameRun _run = new();
    private readonly Scene _scene;

    public GenericOfferTests()
    {
        Store.Platform = new LocalStore(TestFolder.New(), []);
        _scene = Scenes.Load("stall")!;
        Play(1.8);
    }

    private static GenericOfferGroup Stall => WholeGame.Find<GenericOfferGroup>("stall");

    private static string Offered => string.Join(" ", Stall.ActiveOffers.Select(static offer => offer.Name).Order());

    public void Dispose()
    {
        _run.Dispose();
        Assert.Empty(StaticLeaks.Found);
    }

    [Fact]
    public void Each_offer_of_a_group_leads_to_those_beside_it_and_comes_to_the_front()
    {
        IGenericOfferBehavior_SimpleNavigateView beside = View<IGenericOfferBehavior_SimpleNavigateView>();
        Assert.Equal(("bread dice drum", "bread", "dice"), (Offered, beside.PrevOffer?.Name, beside.NextOffer?.Name));
        beside.ShowNextOffer();
        Assert.Equal(("drum", false), (beside.PrevOffer?.Name, beside.HasNextOffer));

        GenericOfferGroupBehavior_FeaturedOffer front = WholeGame.Find<GenericOfferGroupBehavior_FeaturedOffer>("in-front");
        HashSet<string> seen = [];
        for (int i = 0; i < 3; i++, Play(5)) seen.Add(front.FeaturedOffer!.Name);
        Assert.Equal(3, seen.Count);
        GenericOffer drum = WholeGame.Find<GenericOffer>("drum");
        while (front.FeaturedOffer != drum) front.NextFeaturedOffer();
        drum.ActiveBehavior.TryDeactivate();
        Assert.Equal((false, false), (front.FeaturedOffer == drum, beside.PrevOffer == drum));

        // Views get their behaviours by themselves.
        Assert.Equal(front, View<GenericOfferGroupBehaviorView_FeaturedOffer>().Data);
        Assert.True(View<IGenericOfferBehavior_Active_View>().IsOfferActive);
        beside.Setup(drum);
        Assert.False(View<IGenericOfferBehavior_Active_View>().IsOfferActive);
    }

    [Fact]
    public void A_discount_comes_at_its_time_opens_the_offer_once_and_ends_when_nobody_reads_it()
    {
        GenericOffer drum = WholeGame.Find<GenericOffer>("drum");
        Assert.Equal("$6.99", Price());
        Play(15);
        Assert.Equal("$3.99", Price());
        Assert.Single(PopupQueuer.Instance.Queueds, entry => entry.data == drum);
        drum.Open();
        Play(20);
        Assert.Equal("$3.99", Price());
        PopupController.CloseAll();
        Play(2);
        Assert.Equal("$6.99", Price());
        Play(32);
        double diamonds = World.Diamond;
        Store.Instance.Purchase(drum.TargetProduct.ProductID);
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Until(static () => Store.Instance.ProductUnderWay == null, 0.05);
        // Whichever price was paid, nobody needs a second drum.
        Assert.False(drum.IsOffered);
        Assert.InRange(World.Diamond - diamonds, 350, 399);

        string Price() => ((IShopOffer)drum).ButtonText;
    }

    [Fact]
    public void What_is_over_comes_once_more_but_not_for_ever()
    {
        Assert.Contains("dice", Offered);
        Play(31);
        Assert.Contains("dice", Offered);
        Play(31);
        Assert.DoesNotContain("dice", Offered);
        Assert.False(WholeGame.Find<GenericOfferSupport_LastChance>("last-chance").Value);
    }

    [Fact]
    public void A_last_chance_is_over_when_the_player_has_seen_it()
    {
        GenericOffer dice = WholeGame.Find<GenericOffer>("dice");
        Look();
        Assert.True(dice.IsOffered);
        Play(31);
        Assert.True(dice.IsOffered);
        Look();
        Assert.False(dice.IsOffered);

        void Look()
        {
            dice.Open();
            Play(0.5);
            PopupController.CloseAll();
        }
    }

    [Fact]
    public void Who_lacks_snowflakes_is_led_to_them()
    {
        MissingMoney.Tell(Currency.XmasSnowflake, default);
        Play(0.5);
        NotEnoughSnowflakePopup popup = Assert.IsType<NotEnoughSnowflakePopup>(PopupController.Top);
        Assert.Equal("flakes", Assert.Single(popup.ViewData!.ActiveOffers).Name);
    }

    [Fact]
    public void A_watched_video_opens_an_offer_that_is_always_there()
    {
        GenericOffer flakes = WholeGame.Find<GenericOffer>("flakes");
        Assert.DoesNotContain(PopupQueuer.Instance.Queueds, entry => entry.data == flakes);
        WholeGame.Find<ShopItemCSO>("few-flakes").AttemptPurchase();
        Assert.Single(PopupQueuer.Instance.Queueds, entry => entry.data == flakes);
    }

    private static World World => World.Shown!;

    private T View<T>() where T : SceneComponent => _scene.Roots.SelectMany(static root => root.GetAllInChildren<T>(true)).Single();

    private void Play(double seconds) => _run.Play(seconds, 0.05);
}
