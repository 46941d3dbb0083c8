using Game.Tests.Factory;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Progress;

/// <summary>The missions of the yard, as players have them.</summary>
public sealed class YardMissionTests
{
    private static World Yard => WholeGame.Main;

    private static Mission2Set Road => Yard.Mission2Manager!.GetMissionSet("road")!;

    /// <summary>So that nobody meets a goal without words, a picture or a prize.</summary>
    [Fact]
    public void Every_mission_says_what_it_wants_and_what_it_pays()
    {
        using WholeGame game = new(scene: "yard");
        foreach (Mission2 mission in Yard.Mission2Manager!.Missions)
        {
            Mission2Data data = new("test", mission);
            Assert.DoesNotMatch("DUNNO|[{}]|^$", data.GetDescription());
            Assert.NotNull(mission.Picture);
            IComposedReward prize = Assert.Single(mission.Rewards.Rewards);
            Assert.True(prize.GetAmount() > 0 && GameConfig.Instance!.GetRewardInfo(prize.Type)?.Icon != null, $"{mission.ID} pays {prize.Type}");
            Assert.True(mission.Operator is Mission2OperatorMachine or Mission2OperatorSupervisor || !data.IsCompleted, $"{mission.ID} is done from the beginning");
            data.Dispose();
        }
        Assert.Empty(WholeGame.Errors);
    }

    /// <summary>Machines begin anew in the next factory, so their goals are met before; what it lacks is not asked for yet.</summary>
    [Fact]
    public void A_new_factory_ends_what_it_would_undo_and_shows_what_it_brings()
    {
        using WholeGame game = new(scene: "yard");
        while (Road.MissionDatas[0].Mission.ID != "square-deal-60") Claim(Road.MissionDatas[0]);
        Assert.Equal(["square-deal-60", "build-village-sawmill"], Shown());
        Yard.SetPrestigeIndex(1);
        game.Frame();
        Assert.All(Road.MissionDatas, static data => Assert.True(data.IsClaimable));
        Claim(Road.MissionDatas[0]);
        Claim(Road.MissionDatas[0]);
        Assert.Equal(["buy-straight-face", "straight-face-10"], Shown());

        static void Claim(Mission2Data data)
        {
            if (!data.IsCompleted) data.Complete();
            Assert.True(data.TryClaim(null));
        }
    }

    private static IEnumerable<string> Shown() => Road.MissionDatas.Where(static data => !data.Mission.IsHidden).Select(static data => data.Mission.ID);
}
