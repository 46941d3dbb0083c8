using Engine;
using Game.Tests.Factory;
using Varrow.Server;

namespace Game.Tests.Live;

/// <summary>What the game's server has for players from time to time.</summary>
public sealed class LiveServerTests : IDisposable
{
    private readonly string _servers = TestFolder.New();
    private readonly WholeGame _game;

    public LiveServerTests() => _game = new(servers: _servers, start: false);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void An_event_is_announced_joined_once_and_paid_out_with_the_same_answer_for_ever()
    {
        Set(2030, 5, 2, 5);
        Assert.Equal(ErrorCode.ErrorCurrentEventNotExisted, Current.ErrorCode);
        Set(2030, 5, 2, 7);
        EventResponseData next = Current;
        Assert.Equal(("west", Time(2030, 5, 3, 6), Time(2030, 5, 6, 6)), (next.ClientEventId, next.StartTime, next.EndTime));
        Assert.Equal(ErrorCode.ErrorEventNotInTime, Join(next.Id));

        Set(2030, 5, 4, 9);
        Assert.Equal((next.Id, false), (Current.Id, Current.Joined));
        Assert.Equal(ErrorCode.ErrorUserRecordNotExisted, Tell(next.Id, 100));
        Assert.Equal(ErrorCode.NoError, Join(next.Id));
        Assert.Equal(ErrorCode.ErrorUserRecordExisted, Join(next.Id));
        Tell(next.Id, 2e6);
        Tell(next.Id, 5000);
        Assert.Equal((true, Time(2030, 5, 4, 9), 2e6), (Current.Joined, Math.Floor(Current.JoinTime), Current.CashAcquired));
        Assert.Equal(ErrorCode.ErrorEventNotEnded, Redeem(next.Id).ErrorCode);

        // The prizes wait, even while the next event runs. What was earned without a connection still counts.
        Set(2030, 5, 12, 9);
        Assert.Equal(next.Id, Current.Id);
        Tell(next.Id, 7e7);
        EventRedeemRewardResponseData paid = Redeem(next.Id);
        Assert.Equal((4, 7e7), (paid.RedeemableMilestones.Count(), paid.CashAcquired));
        Assert.NotNull(paid.LeaderboardRewards);
        Assert.Equal(ErrorCode.ErrorUserEventClaimed, Tell(next.Id, 1e12));
        Assert.Equal((Time(2030, 5, 10, 6), false), (Current.StartTime, Current.Joined));

        // Whatever the clock says.
        Set(2030, 5, 4, 9);
        Assert.Equal(ErrorCode.ErrorCurrentEventNotExisted, Current.ErrorCode);
        Assert.Equal(ErrorCode.ErrorUserRecordExisted, Join(next.Id));
        Assert.Equal((4, 7e7), (Redeem(next.Id).RedeemableMilestones.Count(), Redeem(next.Id).CashAcquired));
    }

    [Fact]
    public void A_gift_is_given_once_but_its_answer_again()
    {
        Assert.Equal(ErrorCode.ErrorGiftNotExisted, _game.Ask<GiftResponseData>(Client.GetGift).ErrorCode);
        string id = _game.Ask<GiftResponseData>(Client.AddRandomGift).Id;
        Assert.Equal((id, 1), (_game.Ask<GiftResponseData>(Client.GetGift).Id, _game.Ask<GiftResponseData>(Client.GetGift).Rewards.Count));
        Assert.True(_game.Ask<GiftResponseData>(done => Client.RedeemGift(id, done)).Redeemed);
        Assert.Equal(id, _game.Ask<GiftResponseData>(done => Client.RedeemGift(id, done)).Id);
        Assert.Equal(ErrorCode.ErrorGiftNotExisted, _game.Ask<GiftResponseData>(Client.GetGift).ErrorCode);
    }

    private EventResponseData Current => _game.Ask<EventResponseData>(Client.GetCurrentEvent);

    private static void Set(int year, int month, int day, int hour) => WallClock.UtcNow = new(year, month, day, hour, 0, 0, DateTimeKind.Utc);

    private static double Time(int year, int month, int day, int hour) => (new DateTime(year, month, day, hour, 0, 0) - DateTime.UnixEpoch).TotalSeconds;

    private ErrorCode Join(string id) => _game.Ask<ResponseData>(done => Client.JoinEvent(id, done)).ErrorCode;

    private ErrorCode Tell(string id, double score) => _game.Ask<ResponseData>(done => Client.UpdateEventScore(id, score, "", done)).ErrorCode;

    private EventRedeemRewardResponseData Redeem(string id) => _game.Ask<EventRedeemRewardResponseData>(done => Client.RedeemEventReward(id, done));
}
