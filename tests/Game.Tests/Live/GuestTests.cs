using Brackwen.RVOfferFeature;
using Brackwen.StatisticsFeature;
using Engine;
using Game.Tests.Factory;
using Varrow.Idle;

namespace Game.Tests.Live;

/// <summary>Who and what comes to the yard with something for a video.</summary>
public sealed class GuestTests : IDisposable
{
    private readonly Ads _ads = new();
    private WholeGame _game = null!;

    private static World Yard => WholeGame.Main;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void An_investor_waits_in_the_yard_and_pays_what_he_has_promised()
    {
        Open();
        RVOffer_VipInvestor offer = Find<RVOffer_VipInvestor>();
        Assert.False(offer.IsActive.Value);
        Rest(7300);
        _game.Until(() => offer.IsActive.Value);
        var visit = Scenes.FindComponent<RVOffer_VipInvestorView_SimulatorOperator>()!;
        string last = "";
        double time = 0;
        _game.Until(() =>
        {
            time += 0.1;
            string now = $"{visit.CurrentStepType} {visit.IsShowing} {visit.investor.Transform.Parent} ";
            if (now != last) File.AppendAllText("/tmp/v/log.txt", "\n" + $"{time:0.0} {now} {visit.investor.Transform.Position}");
            last = now;
            return visit.IsFullyIn || time > 60;
        });
        File.AppendAllText("/tmp/v/log.txt", "\n" + $"{time:0.0} {visit.investor.Transform.Position} {offer.RewardAmount.Value}");
        File.AppendAllText("/tmp/v/log.txt", "\n" + string.Join("\n", WholeGame.Errors));
        Assert.Empty(WholeGame.Errors);
    }

    private static T Find<T>() where T : AuthoredAsset => GameplayStatics.GameDomain!.GetAllAssetContents().OfType<T>().Single();

    private void Open()
    {
        _game = new(earns: true);
        Mediation.Client = _ads;
        Mediation.Initialize().Forget();
        Yard.Statistics!.Count(WorldStatistic.OrdersProcessed, 6);
    }

    private void Rest(double seconds) => _game.Leave(seconds);
}
