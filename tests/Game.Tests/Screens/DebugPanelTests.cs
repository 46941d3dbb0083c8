using Brackwen.ForestFeature;
using Engine;
using Game.Tests.Factory;
using GameFrameworkV1;
using SupervisorV2.Popups;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Screens;

/// <summary>The panels with which developers change the running game.</summary>
public sealed class DebugPanelTests
{
    [Theory]
    [InlineData("Engine>Scenes.FindComponent()")]
    [InlineData("System>MemoryExtensions.AsSpan(s:abc)")]
    public void A_typed_path_that_nobody_can_call_shows_nothing(string path)
    {
        using GameRun run = new();
        UiInput field = new SceneObject("field").Add<UiInput>();
        DebugInvokePanel panel = field.Object.Add<DebugInvokePanel>();
        panel.input = field;
        field.Text = path;
        panel.DebugInvoke();
        Assert.Empty(Logged.Errors);
    }

    [Theory]
    [InlineData("1.5e3", 1500)]
    [InlineData("2k", 2000)]
    [InlineData("-10", -10)]
    [InlineData("much", 0)]
    [InlineData("NaN", 0)]
    [InlineData("9e999", 0)]
    public void Amounts_are_read_plain_and_in_short(string written, double amount)
    {
        using GameRun run = new();
        UiInput field = new SceneObject("field").Add<UiInput>();
        DebugPanel_AmountHelperTool tool = field.Object.Add<DebugPanel_AmountHelperTool>();
        tool.amountInput = field;
        field.Text = written;
        Assert.Equal(amount, tool.ReadInputAmount());
    }

    [Fact]
    public void Time_runs_in_steps()
    {
        using GameRun run = new();
        DebugPanel_Time clock = new SceneObject("clock").Add<DebugPanel_Time>();
        List<(float, float)> seen = [];
        void Do(Action<DebugPanel_Time> press)
        {
            press(clock);
            seen.Add((clock.TimeScale, MathF.Round(clock.SliderValue, 4)));
        }

        Do(static panel => panel.ChangeTimeFaster());
        Do(static panel => panel.ChangeTimeTo(6));
        Do(static panel => panel.ChangeTimeTo(100));
        Do(static panel => panel.ChangeTimeFaster());
        Do(static panel => panel.ChangeTimeSlider(0.075f));
        Do(static panel => panel.ChangeTimeSlider(0.4f));
        FrameTime.Scale = 0.6f;
        Do(static panel => panel.ChangeTimeSlower());
        Assert.Equal([(1.25f, 0.4375f), (5, 0.7f), (50, 1), (50, 1), (0.1f, 0.075f), (1, 0.4f), (0.3f, 0.2f)], seen);
    }

    [Fact]
    public void Amounts_are_set_in_one_change_and_stay()
    {
        using WholeGame game = new();
        World world = WholeGame.Main;
        world.AddCurrency(Currency.Gold, 500);
        SceneObject money = Open("goods#money");
        game.Frame();
        List<double> changes = [];
        money.GetInChildren<DebugPanel_IResourceTools>()!.GetResource()!.OnAmountChanged += (_, change) => changes.Add(change);
        money.GetInChildren<UiInput>()!.Text = "2k";
        money.GetInChildren<DebugPanel_AmountHelperTool>()!.SetFromInput();
        money.GetInChildren<DebugPanel_AmountHelperTool>()!.SetFromInput();
        Assert.Equal([1500], changes);
        Assert.Equal(2000, world.Gold);
        money.GetInChildren<UiInput>()!.Text = "10";
        money.GetInChildren<DebugPanel_AmountHelperTool>()!.ShiftFromInput(false);
        Assert.Equal(1990, world.Gold);
    }

    [Fact]
    public void What_a_popup_shows_changes_alone()
    {
        using WholeGame game = new();
        IReadOnlyList<Supervisor> people = WholeGame.Main.SupervisorManager.AllSupervisors;
        DebugPanel_ManagerTools tools = Open("growth#managers").GetInChildren<DebugPanel_ManagerTools>()!;
        tools.SetLevels(2);
        tools.SetCards(7);
        tools.ShiftCards(10, false);
        Assert.All(people, static person => Assert.Equal((2, 0), (person.GrowthModule.ActualLevel.Value, person.GrowthModule.CardResource.Amount.Value)));

        people[1].DisplayModule.OpenSupervisorPopup(false, false);
        game.Until(static () => PopupController.Top is SupervisorPopup_v2);
        tools.ShiftLevels(1.7);
        tools.SetCards(5);
        Assert.Equal([people[1]], people.Where(static person => person.GrowthModule.ActualLevel.Value == 3));
        Assert.Equal([people[1]], people.Where(static person => person.GrowthModule.CardResource.Amount.Value == 5));
        tools.SetLevels(0);
        Assert.False(people[1].GrowthModule.Unlockable.IsUnlocked.Value);
    }

    [Fact]
    public void Forests_chests_and_houses_become_what_is_wished()
    {
        using WholeGame game = new();
        Forest2[] forests = [.. WholeGame.Main.Compositions.TreeSystem.FindBeside<Forest2>()];
        SceneObject trees = Open("growth#trees");
        DebugPanel_TreeTools forester = trees.GetInChildren<DebugPanel_TreeTools>()!;
        int cut = 0;
        foreach (Forest2 forest in forests) forest.OnATreeCut += _ => cut++;
        int count = forests.Sum(static forest => forest.TotalTrees);
        foreach ((DebugPanel_TreeTools.ReplantModes mode, int grown, int newlyCut) in new[]
        {
            (DebugPanel_TreeTools.ReplantModes.Small, 0, count),
            (DebugPanel_TreeTools.ReplantModes.Same, 0, 0),
            (DebugPanel_TreeTools.ReplantModes.Big, count, count),
        })
        {
            cut = 0;
            trees.GetInChildren<UiDropdown>()!.Value = (int)mode;
            forester.ReplantAllTrees();
            Assert.Equal((grown, newlyCut), (forests.Sum(static forest => forest.TotalMatured), cut));
        }
        forester.SetLevels(1000);
        forester.SetCards(4);
        Assert.All(WholeGame.Main.Compositions.TreeSystem.TreeKinds.Where(static kind => kind.Leveling.Exists()), static kind =>
            Assert.Equal((kind.Leveling!.Level.MaxLevel, 4), (kind.Leveling.Level.Level, kind.Leveling.CardCount.CurrentValue)));

        ChestCSO chest = WholeGame.Main.RewardManager.GetNewChest(ChestType.Free)!;
        DebugPanel_ChestTools chests = Open("goods#chests").GetInChildren<DebugPanel_ChestTools>()!;
        chests.AddChests(2);
        chests.OpenChest();
        chests.AddChests(-1);
        chests.AddChests(3);
        chests.ClearChest();
        Assert.Equal((2, 0), (chest.OpenedCount, chest.UnopenedCount));

        DebugPanel_HouseTools builder = Open("village#houses").GetInChildren<DebugPanel_HouseTools>()!;
        IReadOnlyList<VillageBuilding> houses = WholeGame.Main.VillageManager!.Buildings;
        builder.MaxLevel();
        builder.MaxLevelHouse();
        builder.UnlockHouseManager();
        Assert.All(houses, static house => Assert.Equal((true, true, true),
            (house.IsUnlocked, house.MaxUpgraded, house.Blueprint is { IsUnlocked: true, MaxUpgraded: true })));
        builder.ResetHouse();
        builder.FullXP();
        Assert.All(houses, static house => Assert.Equal((false, false, house.Price), (house.IsUnlocked, house.CanUnlock, house.XP)));
        Assert.Empty(WholeGame.Errors);
    }

    private static SceneObject Open(string panel) => Assets.Load<SceneObject>("ui/tools/" + panel)!.Clone(Scenes.FindComponent<UiCanvas>()!.Object);
}
