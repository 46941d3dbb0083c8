using Brackwen.ForestFeature;
using Brackwen.TransportFeature;
using Brackwen.WorldCamFeature;
using Engine;
using Game.Tests.Factory;
using Game.Tests.Runtime;
using GameFrameworkV1;
using KZRA.Supports.Redirecting;
using OstrelExtra.UI;
using SupervisorV2.Popups;
using Varrow;

namespace Game.Tests.Screens;

/// <summary>Features send the player somewhere, in the game as players have it.</summary>
public sealed class NavigationTests
{
    private static RedirectRegistry Ways => RedirectRegistryAssetContent.Instance!.Registry!;

    private static Popup? Open => PopupController.Top;

    [Fact]
    public void One_request_leads_through_popups_tabs_and_sheets_and_none_blocks_the_next()
    {
        using WholeGame game = new(earns: true);
        Ways.Request(new RedirectTarget_OpenPopupAndSwitchTab(typeof(MultiSupervisorsPopup), "Sales"));
        Assert.True(Ways.IsHandling);
        game.Until(static () => !Ways.IsHandling);
        Assert.Equal((true, "Sales"), (Open is MultiSupervisorsPopup, Open!.Object.GetAllInChildren<UITabGroup>()[0].SelectedTabID));

        ISheetData sheet = WholeGame.Machine("bark-biter").DisplayModule.DisplayUI.MachineSheetData;
        Ways.Request(new RedirectTarget_OpenSheet(sheet));
        game.Until(static () => !Ways.IsHandling);
        Assert.Equal((null, sheet), (Open, SheetController.Instance!.CurrentSheet!.Data));

        // Nothing has such a tab.
        Ways.Request(new RedirectTarget_OpenPopupAndSwitchTab(typeof(MultiSupervisorsPopup), "Cellar"));
        Ways.Request(new RedirectTarget_OpenPopupOnly(typeof(SettingsPopup)));
        game.Until(static () => Open is SettingsPopup);
        game.Until(static () => !Ways.IsHandling);

        // Whoever changes their mind while a popup opens can go elsewhere at once.
        Ways.Request(new RedirectTarget_OpenPopupOnly(typeof(MultiSupervisorsPopup)));
        Open!.Dismiss(true);
        game.Play(0.5);
        Ways.Request(new RedirectTarget_OpenPopupOnly(typeof(SettingsPopup)));
        game.Play(0.5);
        Assert.Equal((true, false), (Open is SettingsPopup, Ways.IsHandling));
    }

    [Fact]
    public void Whoever_goes_round_in_a_circle_comes_back_to_what_is_open()
    {
        using WholeGame game = new(earns: true);
        PopupController popups = PopupController.Instance!;
        void Go(IRedirectTarget target)
        {
            Ways.Request(target);
            game.Until(static () => !Ways.IsHandling);
        }
        Go(new RedirectTarget_OpenPopupAndSwitchTab(typeof(MultiSupervisorsPopup), "Sales"));
        for (int i = 0; i < 2; i++)
        {
            Go(Shop.RedirectTarget_ToShopSection.ToChests);
            PopupController.ShowSupervisorPopup(WholeGame.Main.SupervisorManager.AllSupervisors.First(), showNavigation: false, animated: true);
            game.Until(static () => Open is { VisibleRatio: 1 } and not Shop.Shop2024Popup);
        }
        Assert.Equal([typeof(MultiSupervisorsPopup), typeof(Shop.Shop2024Popup), Open!.GetType()],
            popups.Container.Popups.Select(static popup => popup.GetType()));
        Go(new RedirectTarget_OpenPopupOnly(typeof(MultiSupervisorsPopup)));
        Assert.Equal((1, 1f), (popups.Container.PopupCount, Open.VisibleRatio));
        Assert.Empty(WholeGame.Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void Every_way_that_a_mission_or_a_vehicle_shows_leads_there(int factory)
    {
        using WholeGame game = new(earns: true);
        WholeGame.Main.SetPrestigeIndex(factory);
        game.Until(static () => !GameplayStatics.IsInTransition && Scenes.FindComponent<Transporter2VMView_Redirect>() is { Data: not null });
        foreach (IRedirectTarget target in ContentSearch.All<Mission2>()
            .Where(static mission => mission.World == WholeGame.Main).Select(static mission => mission.Redirect?.GetRedirectTarget(mission))
            .OfType<IRedirectTarget>().Distinct())
        {
            Ways.Request(target);
            game.Until(static () => !Ways.IsHandling);
            Assert.Equal((target, WhereIs(target)), (target, Here));
        }
        PopupController.CloseAll();
        Transporter2VMView_Redirect vehicle = Scenes.FindComponent<Transporter2VMView_Redirect>()!;
        vehicle.Redirect();
        game.Until(static () => !Ways.IsHandling);
        Assert.Equal((typeof(MWVPopup), "Vehicles"), Here);
        Assert.Contains(Open!.Object.GetAllInChildren<RedirectSupport_ISmartSpawner>(),
            finder => finder.TryGetView(vehicle.Data!.Operation.TransportGroup, out _));
        Assert.Empty(WholeGame.Errors);
    }

    /// <summary>A popup and its tab, or a sheet.</summary>
    private static (object?, string?) Here => Open == null ? (SheetController.Instance!.CurrentSheet?.Data, null)
        : (Open.GetType(), Open.Object.GetAllInChildren<UITabGroup>().FirstOrDefault()?.SelectedTabID);

    private static (object?, string?) WhereIs(IRedirectTarget target) => target switch
    {
        RedirectTarget_OpenPopupOnly way => (way.PopupType, Here.Item2),
        RedirectTarget_OpenPopupAndSwitchTab way => (way.PopupType, way.TabId),
        RedirectTarget_OpenPopupAndSwitchTabAndScroll way => (way.Popup, way.TabId),
        RedirectTarget_OpenSheet way => (way.SheetData, null),
        RedirectTarget_Supervisor => (typeof(SupervisorPopup_v2), Here.Item2),
        Shop.RedirectTarget_ToShopSection => (typeof(Shop.Shop2024Popup), Here.Item2),
        _ => throw new ArgumentException($"{target} is a new kind of way"),
    };

    [Fact]
    public void Whoever_or_whatever_a_player_looks_for_comes_into_sight()
    {
        using WholeGame game = new(earns: true, contents: """
            <Mission2 id="open-a-forest"><children><Mission2OperatorForest id="count" forest="@game/yard/forest/forests#forest-2"/><Mission2RewardsDefault id="pay"/>
              <Mission2DescriptorDefault id="words"/><Mission2Redirect_Forest id="way"/></children></Mission2>
            """);
        WholeGame.Main.SetPrestigeIndex(4);
        game.Until(static () => !GameplayStatics.IsInTransition);
        List<(object Data, IRedirectTarget Target)> wanted =
        [
            .. WholeGame.Main.SupervisorManager.AllSupervisors.DistinctBy(static manager => manager.GetType())
                .Select(static manager => ((object)manager, (IRedirectTarget)new RedirectTarget_Supervisor(manager,
                    RedirectTarget_Supervisor.Location.SharedPopup))),
        ];
        Mission2 mission = WholeGame.Find<Mission2>("open-a-forest");
        wanted.Add((new ForestViewData(((Mission2OperatorForest)mission.Operator!).Forest), mission.Redirect!.GetRedirectTarget(mission)!));
        foreach ((object data, IRedirectTarget target) in wanted)
        {
            Ways.Request(target);
            game.Until(static () => !Ways.IsHandling);
            UiRect? seen = Open!.Object.GetAllInChildren<SceneComponent>().OfType<KZRA.Core.MVC.View>()
                .Where(view => Equals(view.GenericData, data)).FirstOrDefault()?.UiRect;
            Assert.True(seen != null, $"{data} is not there");
            if (seen.Object.GetInParents<UiScroll>() is { } list)
                Assert.True(list.Viewport.Rect.Contains(list.Viewport.PointFromScreen(seen.PointToScreen(seen.Rect.Center))), $"{data} is out of sight");
        }
        Assert.Empty(WholeGame.Errors);
    }

    [Fact]
    public void Whoever_looks_for_workers_sees_their_forest_first()
    {
        using GameRun run = new();
        Scenes.Load("grove");
        run.Until(static () => PopupController.Instance != null);
        Scenes.FindComponent<ForestBench>()!.AskForWorkers();
        WorldCam camera = GameplayVariables.Instance.ActiveWorldCam!;
        run.Until(() => camera.TargetOrthoSize == 16);
        Assert.Null(Open);
        run.Until(static () => !Ways.IsHandling);
        Assert.IsType<ForestPopup>(Open);
        Assert.Empty(Logged.Errors);
    }
}
