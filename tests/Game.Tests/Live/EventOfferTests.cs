using Engine;
using Services;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Live;

/// <summary>What is sold at live events, in the scene that tries it out.</summary>
public sealed class EventOfferTests : IDisposable
{
    private readonly string _folder = TestFolder.New(), _servers = TestFolder.New();
    private GameRun _run;

    public EventOfferTests() => _run = Open();

    private static LTEOfferSystem Offers => Assets.Find<LTEOfferSystem>("event-offers")!;

    private static string Offered => string.Join(' ', Offers.offers.Where(static offer => offer.IsActive).Select(static offer => offer.Name));

    private static Varrow.Idle.World Here => World.Shown!;

    public void Dispose() => _run.Dispose();

    [Fact]
    public void Offers_come_with_the_player_and_each_event_has_them_anew()
    {
        Assert.Equal(("basket dice", "dice"), (Offered, Offers.FeaturedOffer?.TargetProduct.Name[..4]));
        HashSet<string> inFront = [];
        for (int i = 0; i < 12; i++)
        {
            inFront.Add(((LTEOffer)Offers.FeaturedOffer!).Name);
            _run.Play(1);
        }
        Assert.Equal(["basket", "dice"], inFront.Order());
        _run.Play(10);
        Assert.Equal("basket", Offered);

        Visit(away: 4);
        Assert.Equal("basket numbers", Offered);
        Assert.Single(PopupQueuer.Instance.Queueds, static entry => entry.data is LTEOffer_LuckyNumber);
        // All visits elsewhere count together.
        Visit(away: 7);
        Assert.Equal("basket dice numbers", Offered);

        Offers.ResetAll();
        Assert.Equal(("basket dice", 0), (Offered, PopupQueuer.Instance.Queueds.Count));
    }

    [Fact]
    public void Goods_come_from_the_offer_where_the_purchase_began()
    {
        _run.Play(6);
        Visit(away: 1);
        LTEOffer basket = Find("basket"), numbers = Find("numbers");
        Press(basket);
        // The store is busy, so this is no purchase.
        Press(numbers);
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Play(1);
        Assert.Equal((20, 1, 0), (Here.Diamond, basket.BoughtCount.Value, numbers.BoughtCount.Value));
        Press(numbers);
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Play(1);
        Assert.Equal((1, 1, false), (basket.BoughtCount.Value, numbers.BoughtCount.Value, numbers.IsActive));
        // The shop sells the same, but that is another matter.
        Store.Instance.Purchase("monday_1");
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Play(1);
        Assert.Equal((1, 1), (basket.BoughtCount.Value, numbers.BoughtCount.Value));
        // So it is after second thoughts at the offer.
        Press(basket);
        Assert.Single(Device.Dialogs).Answer(1);
        _run.Play(1);
        Store.Instance.Purchase("monday_1");
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Play(1);
        Assert.Equal(1, basket.BoughtCount.Value);
    }

    [Fact]
    public void An_offer_neither_ends_nor_is_forgotten_while_the_player_pays()
    {
        LTEOffer dice = Find("dice");
        dice.Open();
        _run.Play(25);
        Assert.Equal((true, 0), (dice.IsActive, dice.RemainingTime));
        Press(dice);
        _run.Play(1);
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Dispose();
        _run = Open();
        _run.Play(1);
        Assert.Equal(1, Find("dice").BoughtCount.Value);
        _run.Play(25);
        Assert.False(Find("dice").IsActive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_its_time_is_over_the_player_gets_to_see_an_offer_once_more(bool closesIt)
    {
        _run.Play(6);
        Visit(away: 1);
        LTEOffer numbers = Find("numbers");
        numbers.Open();
        PopupController.CloseAll();
        _run.Play(16);
        Assert.Equal((true, false), (numbers.IsActive, numbers.IsLastChance));
        Visit(away: 1);
        Assert.Equal((true, true), (numbers.IsActive, numbers.IsLastChance));
        Assert.Single(PopupQueuer.Instance.Queueds, entry => entry.data == numbers);
        numbers.Open();
        _run.Play(1);
        Assert.True(numbers.IsActive);
        if (closesIt) PopupController.Top!.OnCloseButtonClicked();
        else PopupController.CloseAll();
        _run.Play(1);
        Assert.False(numbers.IsActive);
    }

    private static LTEOffer Find(string name) => Offers.offers.Single(offer => offer.Name == name);

    private static void Press(LTEOffer offer) => offer.TargetProduct.TriggerPurchase("test");

    private GameRun Open()
    {
        _run = new(folder: _folder);
        OutsideParties.Install(_servers);
        Scenes.Load("event-offers");
        _run.Play(2);
        return _run;
    }

    private void Visit(double away)
    {
        Here.Deactivate();
        _run.Play(away);
        Here.Activate();
        _run.Play(0.1);
    }
}
