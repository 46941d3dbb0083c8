using Engine;
using OrderFever;
using OrderFever.IAP;
using OstrelExtra.Composition;
using Services;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Live;

/// <summary>What is sold only in Star week, in the scene that tries it out.</summary>
public sealed class StarOfferTests : IDisposable
{
    private readonly string _folder = TestFolder.New(), _servers = TestFolder.New();
    private readonly GameRun _run;

    public StarOfferTests()
    {
        _run = new(folder: _folder);
        OutsideParties.Install(_servers);
        Scenes.Load("fair");
        _run.Play(2);
    }

    private static string Offered =>
        string.Join(' ', Assets.Find<OrderFeverFeaturedIAPTellerCSO>("crier")!.Offered.Select(static offer => $"{offer.Name}-{offer.BuyRemaining}"));

    public void Dispose() => _run.Dispose();

    [Fact]
    public void Each_week_sells_its_boxes_at_their_time_and_so_often()
    {
        Assert.Equal("all-week-2 early-1", Offered);
        HashSet<string?> inFront = [];
        for (int i = 0; i < 12; i++)
        {
            inFront.Add(Assets.Find<OrderFeverFeaturedIAPTellerCSO>("crier")!.FeaturedIAP?.Name);
            _run.Play(1);
        }
        Assert.Equal(["all-week", "early"], inFront.Order());
        Buy();
        _run.Play(10);
        Assert.Equal("all-week-1", Offered);
        _run.Play(20);
        Assert.Equal("all-week-1 late-1", Offered);
        Buy();
        // The last one has a card and a popup of its own.
        _run.Play(6);
        Assert.StartsWith("night-card", Scenes.FindComponents<ShopOfferView>().Single(static view => view.Object.ActiveInScene).Object.Name);
        Assets.Find<OrderFeverIAPCSO>("late")!.Open();
        Assert.StartsWith("night-popup", PopupController.Top!.Object.Name);
        PopupController.Top.Dismiss(false);
        Assert.Equal("late-1", Offered);
        _run.Play(20);
        Assert.Equal("", Offered);
        Assert.Equal(50, World.Shown!.Diamond);

        Scenes.FindComponent<ContestBench>()!.Begin(60);
        _run.Play(2);
        Assert.Equal("all-week-2 early-1", Offered);
        // In the same factory seasons are tried out, which greet with a popup that this scene lacks.
        Assert.DoesNotContain(Factory.WholeGame.Errors, static error => !error.Contains("NewpassGreetingPopup"));
    }

    [Fact]
    public void Orders_bring_stars_by_how_hard_they_are_while_it_rains()
    {
        ContestBench bench = Scenes.FindComponent<ContestBench>()!;
        OrderFeverManagerCSO contest = bench.contest!;
        Assert.Equal("3 / 3 / 3", bench.Stars);
        Assets.Find<VariableBoolCSO>("it-rains")!.FlipCurrentValue();
        Assert.Equal("5 / 10 / 20", bench.Stars);
        bench.Deliver();
        Assert.Equal((20, 20), (contest.CurrentInstance!.Score, contest.orderCoin!.Count));

        // The next week counts from the beginning, the jar goes on.
        bench.Begin(5);
        bench.Deliver();
        Assert.Equal((20, 40), (contest.CurrentInstance.Score, contest.orderCoin.Count));
        _run.Play(6);
        Assert.Equal("0 / 0 / 0", bench.Stars);
        bench.Deliver();
        Assert.Equal(40, contest.orderCoin.Count);
        contest.ResetOrderFever();
        Assert.Equal((null, 0, 0), (contest.CurrentInstance, contest.CompletedEventCount, contest.orderCoin.Count));
    }

    /// <summary>The one to which a boost leads.</summary>
    private void Buy()
    {
        Assets.Find<ActiveTimeButton_ClickHandler_OrderFever>("more-of-it")!.OnButtonClicked();
        _run.Play(1);
        BundleOfferPopup open = Assert.IsType<BundleOfferPopup>(PopupController.Top);
        open.Object.GetInChildren<CIAPTargetProductView>()!.AttemptPurchase();
        _run.Play(0.2);
        Assert.Single(Device.Dialogs).Answer(0);
        _run.Play(1);
        Assert.Null(PopupController.Top);
    }
}
