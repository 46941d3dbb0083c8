using Engine;
using Game.Tests.Factory;
using Varrow.Server;

namespace Game.Tests.Live;

/// <summary>What the game's server has for players from time to time.</summary>
public sealed class LiveServerTests : IDisposable
{
    private readonly string _servers = Directory.CreateTempSubdirectory("servers-").FullName;
    private readonly WholeGame _game;

    public LiveServerTests() => _game = new(servers: _servers, start: false);

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_servers, recursive: true);
    }

    [Fact]
    public void An_event_is_joined_played_and_paid_out_once()
    {
        EventResponseData open = Ask<EventResponseData>(Client.GetCurrentEvent);
        for (int day = 0; !open.IsSuccess; day++)
        {
            Assert.True(day < 7 && open.ErrorCode == ErrorCode.ErrorCurrentEventNotExisted);
            WallClock.UtcNow = WallClock.UtcNow.AddDays(1);
            open = Ask<EventResponseData>(Client.GetCurrentEvent);
        }
        Assert.False(open.Joined);
        Assert.True(Ask<ResponseData>(done => Client.JoinEvent(open.Id, done)).IsSuccess);
        Assert.True(Ask<ResponseData>(done => Client.UpdateEventScore(open.Id, 2.5e6, "", done)).IsSuccess);
        Assert.Equal(ErrorCode.ErrorEventNotEnded, Redeem(open.Id).ErrorCode);
        WallClock.UtcNow = DateTime.UnixEpoch.AddSeconds(open.EndTime + 60);
        Assert.Equal((open.Id, 2.5e6), (Ask<EventResponseData>(Client.GetCurrentEvent).Id, Ask<EventResponseData>(Client.GetCurrentEvent).CashAcquired));
        Assert.Equal(2, Redeem(open.Id).RedeemableMilestones.Count());
        Assert.Equal(ErrorCode.ErrorUserEventClaimed, Redeem(open.Id).ErrorCode);
        Assert.Equal(ErrorCode.ErrorCurrentEventNotExisted, Ask<EventResponseData>(Client.GetCurrentEvent).ErrorCode);
    }

    [Fact]
    public void A_gift_is_given_once_but_its_answer_again()
    {
        Assert.Equal(ErrorCode.ErrorGiftNotExisted, Ask<GiftResponseData>(Client.GetGift).ErrorCode);
        string id = Ask<GiftResponseData>(Client.AddRandomGift).Id;
        Assert.Equal((id, 1), (Ask<GiftResponseData>(Client.GetGift).Id, Ask<GiftResponseData>(Client.GetGift).Rewards.Count));
        Assert.True(Ask<GiftResponseData>(done => Client.RedeemGift(id, done)).Redeemed);
        Assert.Equal(id, Ask<GiftResponseData>(done => Client.RedeemGift(id, done)).Id);
        Assert.Equal(ErrorCode.ErrorGiftNotExisted, Ask<GiftResponseData>(Client.GetGift).ErrorCode);
    }

    private EventRedeemRewardResponseData Redeem(string id) => Ask<EventRedeemRewardResponseData>(done => Client.RedeemEventReward(id, done));

    private T Ask<T>(Action<Action<T>> question) where T : ResponseData
    {
        T? answer = null;
        question(data => answer = data);
        _game.Until(() => answer != null);
        return answer!;
    }
}
