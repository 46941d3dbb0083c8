using Engine;
using Game.Tests.Factory;
using Services;
using Varrow;

namespace Game.Tests.Live;

public sealed class SubscriptionTests : IDisposable
{
    private const double Hour = 3600, Day = 24 * Hour;

    private const string Catalogue = """
        <Assets>
          <Store id="Store" subscriptions="@game/yard/test#club"/>
          <Inventory id="Inventory"><categories><Category name="Club"><products>
            <Product id="member" price="6.99" productType="Subscription"><subscriptionPeriod freeTrial="7.00:00:00" period="30.00:00:00"/></Product>
          </products></Category></categories></Inventory>
        </Assets>
        """;

    private const string Contents = """
        <SubscriptionGroup id="club" subscriptions="member"><activeOffer provider="@store#Inventory" key="member"/></SubscriptionGroup>
        <SubscriptionHandler id="member" productId="member" firstWeeklyInterval="3.00:00:00">
          <dailyReward key="daily" interval="1.00:00:00" rewardProvider="endless"/>
          <weeklyReward key="weekly" interval="7.00:00:00" rewardProvider="endless"/>
        </SubscriptionHandler>
        <DailyRewardProvider id="endless"/>
        """;

    private readonly string _folder = TestFolder.New();
    private readonly WholeGame _game;

    public SubscriptionTests()
    {
        ContentFolder.Put("store.xml", Catalogue);
        // Half a minute past ten, wherever this runs: midnight is the player's.
        double east = TimeZoneInfo.Local.GetUtcOffset(new DateTime(2030, 5, 1)).TotalSeconds;
        _game = new(after: -2 * Hour + 30 - east, contents: Contents);
        Store.Platform = new LocalStore(_folder, []);
        Store.Instance.Initialize();
        _game.Frame();
        Store.Instance.Purchase("member");
        Assert.Single(Device.Dialogs).Answer(0);
        _game.Play(2);
    }

    private static SubscriptionHandler Member => Assets.Find<SubscriptionHandler>("member")!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Rewards_come_at_midnight_and_those_that_nobody_took_are_lost()
    {
        RewardCounter daily = Member.dailyReward, weekly = Member.weeklyReward;
        Assert.Equal((true, false), (daily.HasPendingReward, weekly.HasPendingReward));
        Assert.InRange(weekly.TimeToNextReward, 2 * Day, 3 * Day);
        Assert.True(daily.ConsumePendingReward());
        Assert.False(daily.ConsumePendingReward());
        Assert.InRange(daily.TimeToNextReward, 13.9 * Hour, 14 * Hour);
        // Noon of the third day after.
        _game.Leave(3 * Day + 2 * Hour);
        _game.Play(2);
        Assert.True(weekly.HasPendingReward);
        Assert.True(daily.ConsumePendingReward());
        Assert.Equal(2, daily.RewardedCount);
        Assert.InRange(daily.TimeToNextReward, 11.9 * Hour, 12 * Hour);
        // The shop tells of the same subscription again.
        Store.Instance.Initialize();
        _game.Play(2);
        Assert.InRange(daily.TimeToNextReward, 11.9 * Hour, 12 * Hour);
    }

    [Fact]
    public void It_ends_when_nobody_pays_any_more()
    {
        Assert.Equal((true, true), (Store.Instance.GetIsVIP(), Member.Subscribed));
        Assert.InRange(Store.Instance.VipSubscriptionGroup!.NextCharge, 6.9 * Day, 7 * Day);
        _game.Leave(8 * Day);
        _game.Play(2);
        Assert.Equal((false, false, true), (Store.Instance.GetIsVIP(), Member.Subscribed, Member.HasEverSubscribed));
        Assert.False(Member.dailyReward.HasPendingReward);
    }
}
