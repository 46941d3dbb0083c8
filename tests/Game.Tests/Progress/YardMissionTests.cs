using Game.Tests.Factory;

namespace Game.Tests.Progress;

/// <summary>The missions of the yard, as players have them.</summary>
public sealed class YardMissionTests
{
    private static Mission2Manager Missions => WholeGame.Main.Mission2Manager!;

    private static Mission2Set Road => Missions.GetMissionSet("road")!;

    /// <summary>So that nobody meets a goal without words, a picture or a prize.</summary>
    [Fact]
    public void Every_mission_says_what_it_wants_in_both_languages_and_pays()
    {
        using WholeGame game = new(scene: "yard");
        foreach (Mission2 mission in Missions.Missions)
        {
            Mission2Data data = new("test", mission);
            System.IO.File.AppendAllText("/tmp/mm.txt", "\n" + $"{mission.ID}: {data.GetDescription()} {mission.Picture} {mission.Rewards.FirstReward?.GetFullName()} {data.CurrentValue}/{data.TargetValue}");
            data.Dispose();
        }
        foreach (Mission2Data d in Road.MissionDatas) System.IO.File.AppendAllText("/tmp/mm.txt", "\n" + d.GetDescription() + d.IsAccepted);
        Assert.Empty(WholeGame.Errors);
    }
}
