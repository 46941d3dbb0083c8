using Engine;
using GameFrameworkV1;
using KZRA.Supports.Redirecting;
using Varrow;
using Varrow.Idle;
using static Varrow.ProductOffer;

namespace Game.Tests.Content;

/// <summary>Season passes as the game has none.</summary>
public sealed class FeastSceneTests : IDisposable
{
    private readonly string _folder = TestFolder.New();
    private readonly GameRun _run;

    public FeastSceneTests()
    {
        _run = new();
        Store.Platform = new Services.LocalStore(_folder, []);
        Scenes.Load("feasts");
        _run.Play(4);
    }

    private static NewpassMainManager Passes => NewpassMainManager.Instance!;

    private static Newpass Pass => Passes.CurrentPass!;

    private static DebugPanel_NewpassTools Tools => Scenes.FindComponent<DebugPanel_NewpassTools>()!;

    private static World World => World.Shown!;

    private static Popup? Popup => PopupController.Top;

    private static string Guest => Passes.subManagers[0].CurrentPass!.Children.OfType<RewardCSO>().Single().PreviewReward.Supervisor!.Name;

    private static IEnumerable<int> ShownLevels =>
        Scenes.FindComponents<NewpassLevelView>().Where(static view => view.Object.ActiveInScene).Select(static view => view.Level);

    public void Dispose() => _run.Dispose();

    [Fact]
    public void A_feast_comes_once_before_the_usual_passes_and_again_when_it_may()
    {
        Assert.Equal(("harvest", "night", 2), (Pass.nameID, Passes.subManagers[0].CurrentPass!.nameID, Passes.GlobalTotalIterations));
        GoOn("everyday");
        GoOn("everyday");
        Tools.ResetPrioritizers();
        GoOn("harvest");
        Assert.Equal((2, 2, 3),
            (Passes.passes[0].Iteration, Passes.passes[1].Iteration, Passes.prioritizers.OfType<NewpassPrioritizerDefault>().Single().RotationIndex + 1));

        // Each night has another guest.
        Assert.Equal("feast-olga", Guest);
        Passes.subManagers[0].Test_BeginNewPass();
        _run.Play(0.2);
        Assert.Equal("feast-gus", Guest);

        void GoOn(string next)
        {
            Tools.ForceNewPass();
            _run.Play(0.2);
            Assert.Equal((next, true), (Pass.nameID, Pass.IsActive));
        }
    }

    [Fact]
    public void Points_lead_from_level_to_level_and_the_list_shows_one_more_each_time()
    {
        Scenes.FindComponents<NewpassOpenerButtonView>()[0].ShowPassPopup();
        _run.Play(0.5);
        Assert.IsType<NewpassLevelsPopup>(Popup);
        Assert.Equal([1, 2], ShownLevels);
        NewpassLevels levels = Pass.Levels;
        int news = 0;
        levels.OnLevelChanged.Add(_ => news++);
        // Reports name the purchase for the level that its points bring.
        Pass.PurchaseXP!.Item.Purchase();
        Assert.Equal((40, 40), (levels.CurrentXP, World.Diamond));
        levels.AddXP(270, null);
        Assert.Equal((3, 10, 1, "diamonds"), (levels.LevelIndex, levels.CurrentXP, news, levels.XPContext));
        _run.Play(0.1);
        Assert.Equal([1, 2, 3, 4], ShownLevels);
        // At the end of the ladder points only pile up.
        levels.AddXP(1000, null);
        Assert.Equal((6, 710, true), (levels.LevelIndex, levels.CurrentXP, levels.IsLevelMaxed));

        // Developers begin anew, and the rows that are open go on with them.
        FindFirst().ClaimFreeReward();
        Tools.ResetLvlAndRewards();
        Assert.Equal((false, false), (FindFirst().IsReached, FindFirst().Data!.FreeRewardClaimed));
        levels.AddXP(levels.xpToLevelUp, null);
        FindFirst().ClaimFreeReward();
        Assert.True(levels.GetLevelData(0).FreeRewardClaimed);

        static NewpassLevelView FindFirst() => Scenes.FindComponents<NewpassLevelView>().First(static view => view.Object.ActiveInScene && view.Level == 1);
    }

    [Fact]
    public void What_nobody_has_done_goes_and_what_is_done_is_paid_by_itself()
    {
        Mission2Set goals = Pass.Missions!.MissionSets[0];
        _run.Play(15);
        Assert.Equal(2, goals.MissionDatas.Count);
        _run.Play(7);
        Assert.Empty(goals.MissionDatas);
        _run.Play(45);
        Assert.Equal("everyday", Pass.nameID);
        double before = World.Diamond;
        World.AddGold(100);
        Assert.Equal((true, before + 10), (Pass.Missions.MissionSets[0].MissionDatas[0].IsClaimed, World.Diamond));

        // A look at the season is enough for the other task, which leads there.
        Mission2 visit = Pass.Missions.MissionSets[0].missions[1];
        Assert.IsType<NewpassGreetingPopup>(Popup).Dismiss(false);
        PopupController.Instance!.Show(((RedirectTarget_OpenPopupOnly)visit.Redirect!.GetRedirectTarget(visit)!).PopupType);
        _run.Play(0.5);
        Assert.False(Pass.Missions.MissionSets[0].MissionDatas[1].IsClaimed);
        Popup.Dismiss(false);
        Assert.True(Pass.Missions.MissionSets[0].MissionDatas[1].IsClaimed);
    }

    /// <summary>The harvest is sold in a popup of its own, and each pass for its own money.</summary>
    [Fact]
    public void Passes_and_points_are_sold_while_they_run()
    {
        NewpassView_Premium golden = Scenes.FindComponent<NewpassView_Premium>()!;
        golden.OnBuyPremiumPressed();
        Assert.IsType<NewpassBuyPremiumPopup_Antique>(Popup);
        Pay("season_pass");
        Assert.Equal((true, null, false), (Pass.HasPremium, Popup, Passes.subManagers[0].CurrentPass!.HasPremium));
        Pay("night_pass");
        Assert.True(Passes.subManagers[0].CurrentPass!.HasPremium);

        // The first offer is there from the beginning, the other from the first level on.
        ProductOffer[] offers = [.. Assets.Find<OfferManager>("harvest-offers")!.offers];
        Assert.Equal((State.Activated, State.Waiting), (offers[0].CurrentState, offers[1].CurrentState));
        Assert.NotNull(offers[0].OverrideOfferButton);
        Scenes.FindComponent<NewpassPurchaseXPView>()!.ShowPurchaseXPPopup();
        Assert.IsType<NewpassBuyPointPopup>(Popup);
        Pay("pass_points_1");
        Assert.Equal((1, "offer", State.Purchased, State.Activated),
            (Pass.Levels.LevelIndex, Pass.Levels.XPContext, offers[0].CurrentState, offers[1].CurrentState));
        Pay("pass_points_2");
        Pay("pass_points_2");
        // Nothing more can be reached.
        Assert.Equal((true, null), (Pass.Levels.IsLevelMaxed, Popup));

        Tools.ForceNewPass();
        _run.Play(0.5);
        Assert.Null(offers[0].OverrideOfferButton);
        Tools.ResetPrioritizers();
        Tools.ForceNewPass();
        _run.Play(0.5);
        Assert.Equal(("harvest", false, State.Activated, State.Waiting), (Pass.nameID, Pass.HasPremium, offers[0].CurrentState, offers[1].CurrentState));
    }

    [Fact]
    public void Whoever_has_reached_and_taken_everything_may_go_on_early()
    {
        Tools.ForceNewPass();
        _run.Play(6);
        Assert.IsType<NewpassGreetingPopup>(Popup);
        Popup.Dismiss(false);
        Pass.SetPremium(true);
        Pass.Levels.AddXP(500, null);
        Scenes.FindComponents<NewpassOpenerButtonView>()[0].ShowPassPopup();
        _run.Play(1);
        // This ladder has no end: one more is in sight.
        Assert.Equal("1 2 3 4 5 ∞", string.Join(' ', Scenes.FindComponents<NewpassLevelView>().Select(static view => view.LevelText)));
        NewpassLevelsView all = Popup!.Object.GetInChildren<NewpassLevelsView>()!;
        Assert.False(all.CanCompletePass);
        all.ClaimAll();
        Assert.True(all.CanCompletePass);
        ((NewpassPopup)Popup).OnNewBrackwenpassPressed();
        _run.Play(0.5);
        ((NewpassStartNewConfirmPopup)Popup).OnAcceptPressed();
        _run.Play(0.5);
        Assert.Equal((3, 0, false), (Passes.TotalIterations, Pass.Levels.LevelIndex, Pass.HasPremium));
    }

    [Fact]
    public void Passes_of_another_generation_begin_their_order_anew()
    {
        Tools.ForceNewPass();
        _run.Play(0.5);
        NewpassPrioritizerDefault usual = Passes.prioritizers.OfType<NewpassPrioritizerDefault>().Single();
        Assert.Equal((1, 1), (usual.RotationIndex, Pass.Iteration));
        Passes.generation = 1;
        IContentLifecycle manager = Passes;
        manager.BeforeRedata();
        manager.AfterRedata();
        Assert.Equal((0, 0, "everyday"), (usual.RotationIndex, Pass.Iteration, Pass.nameID));
    }

    private void Pay(string productId)
    {
        Store.Instance.Purchase(productId);
        Device.Dialogs.Last().Answer(0);
        _run.Play(0.5);
    }
}
