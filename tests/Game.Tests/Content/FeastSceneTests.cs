using Engine;
using Varrow;

namespace Game.Tests.Content;

/// <summary>Season passes as the game has none.</summary>
public sealed class FeastSceneTests : IDisposable
{
    private readonly GameRun _run = Open();

    private static NewpassMainManager Passes => NewpassMainManager.Instance!;

    private static Newpass Pass => Passes.CurrentPass!;

    private static DebugPanel_NewpassTools Tools => Scenes.FindComponent<DebugPanel_NewpassTools>()!;

    private static IEnumerable<int> ShownLevels => Scenes.FindComponents<NewpassLevelView>().Where(static view => view.Object.ActiveInScene).Select(static view => view.Level);

    public void Dispose() => _run.Dispose();

    [Fact]
    public void A_feast_comes_once_before_the_usual_passes_and_again_when_it_may()
    {
        Assert.Equal(("harvest", "night", 2), (Pass.nameID, Passes.subManagers[0].CurrentPass!.nameID, Passes.GlobalTotalIterations));
        GoOn("everyday");
        GoOn("everyday");
        Tools.ResetPrioritizers();
        GoOn("harvest");
        Assert.Equal((2, 2, 3), (Passes.passes[0].Iteration, Passes.passes[1].Iteration, Passes.prioritizers.OfType<NewpassPrioritizerDefault>().Single().RotationIndex + 1));

        void GoOn(string next)
        {
            Tools.ForceNewPass();
            Wait(0.2);
            Assert.Equal((next, true), (Pass.nameID, Pass.IsActive));
        }
    }

    [Fact]
    public void Points_lead_from_level_to_level_and_the_list_shows_one_more_each_time()
    {
        Assert.Equal([1, 2], ShownLevels);
        NewpassLevels levels = Pass.Levels;
        int news = 0;
        levels.OnLevelChanged.Add(_ => news++);
        // Reports name the purchase for the level that its points bring.
        Pass.PurchaseXP!.Item.Purchase();
        Assert.Equal((40, 40), (levels.CurrentXP, World.Diamond));
        levels.AddXP(270, null);
        Assert.Equal((3, 10, 1, "diamonds"), (levels.LevelIndex, levels.CurrentXP, news, levels.XPContext));
        Wait(0.1);
        Assert.Equal([1, 2, 3, 4], ShownLevels);
        // At the end of the ladder points only pile up.
        levels.AddXP(1000, null);
        Assert.Equal((6, 710, true), (levels.LevelIndex, levels.CurrentXP, levels.IsLevelMaxed));
    }

    [Fact]
    public void What_nobody_has_done_goes_and_what_is_done_is_paid_by_itself()
    {
        Mission2Set goals = Pass.Missions!.MissionSets[0];
        Wait(15);
        Assert.Single(goals.MissionDatas);
        Wait(7);
        Assert.Empty(goals.MissionDatas);
        Wait(45);
        Assert.Equal("everyday", Pass.nameID);
        double before = World.Diamond;
        World.AddGold(100);
        Assert.Equal((true, before + 10), (Pass.Missions!.MissionSets[0].MissionDatas[0].IsClaimed, World.Diamond));
    }

    private static Varrow.Idle.World World => GameplayVariables.Instance.GetActiveWorld()!;

    private static GameRun Open()
    {
        GameParts.Register();
        GameRun run = new();
        Scenes.Load("feasts");
        for (int i = 0; i < 40; i++) run.Frame(0.1);
        return run;
    }

    private void Wait(double seconds)
    {
        for (; seconds > 0; seconds -= 0.1) _run.Frame(0.1);
    }
}
