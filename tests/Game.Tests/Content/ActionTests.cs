/*
 * Plays small pieces of content through ContentRun to pin down how actions are broadcast, chained,
 * timed and filtered. Most tests let an action call AddCurrentValue on a variable and then read
 * that variable as a counter, so the expected numbers are counts of triggers. Broadcasts go
 * through the UniversalActionManager that the content itself declares. Tests about time set the
 * clock with the at argument and move it with Frame or Rest; those about saved progress open a
 * second run on the same folder after Save.
 */
using BrackwenTreeSystem;
using Engine;
using Game.Tests.Factory;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Game.Tests.Content;

public class ActionTests
{
    /// <summary>
    /// The hire is broadcast to receivers registered for IAction, HireWorkerAction and
    /// HireChopperAction. The expected list shows that a receiver registered under two fitting
    /// types hears it one time, that a receiver may unregister itself while it is being called, and
    /// that one registered during a broadcast still hears that same broadcast.
    /// </summary>
    [Fact]
    public void Actions_reach_those_who_asked_for_their_kind()
    {
        using ContentRun run = new("""<UniversalActionManager id="bus"/><World id="forest"/>""");
        UniversalActionManager bus = UniversalActionManager.Instance!;
        World forest = run.Get<World>("forest");
        List<string> heard = [];
        Receiver hires = new(action => heard.Add("hire " + action.GetType().Name));
        Receiver values = new(action => heard.Add("value " + ((IValueAction)action).ActionValue));
        // Assigned in two steps because the lambda has to name the receiver it belongs to in order
        // to unregister it.
        Receiver once = null!;
        once = new(action =>
        {
            heard.Add("once");
            bus.UnregisterReceiver<IAction>(once);
            bus.RegisterReceiver<HireWorkerAction>(new Receiver(_ => heard.Add("new")));
        });
        bus.RegisterReceiver<IAction>(once);
        bus.RegisterReceiver<HireWorkerAction>(hires);
        bus.RegisterReceiver<HireChopperAction>(hires);
        bus.RegisterReceiver<IValueAction>(values);

        UniversalActionManager.BroadcastUniversal(HireChopperAction.GetReusable_Chopper(forest));
        Assert.Equal(["once", "hire HireChopperAction", "new"], heard);
        heard.Clear();
        // GetReusable hands out the same instance again: after the second call with 6,
        // spent.Amount also reads 6, as asserted below. Whoever keeps an action beyond its
        // broadcast therefore sees later values. The receiver noted 5 because it read the value
        // during the first broadcast.
        CurrencySpendAction spent = CurrencySpendAction.GetReusable(forest, Currency.Gold, 5);
        bus.Broadcast(spent);
        bus.Broadcast(CurrencySpendAction.GetReusable(forest, Currency.Gold, 6));
        // Passes unheard, since the receivers left are registered for hires and for IValueAction.
        bus.Broadcast(ChopTreeAction.GetReusable(forest));
        Assert.Equal(["value 5", "value 6"], heard);
        Assert.Equal((6, forest), (spent.Amount, Assert.Single(spent.Context)));

        // A destroyed world must not linger in the context of a reusable action that is handed out
        // afterwards.
        forest.DestroyNow();
        Assert.Empty(CurrencyAddAction.GetReusable(forest, Currency.Gold, 1).Context);
    }

    [Fact]
    public void Actions_make_their_calls_and_trigger_others()
    {
        using ContentRun run = new("""
            <VariableDoubleCSO id="gold"/>
            <VariableDoubleCSO id="days"/>
            <ActionCSO id="pay" action="gold.AddCurrentValue(10); gold.MultiplyCurrentValue(2)" chainActions="count"/>
            <ActionCSO id="count" action="days.AddCurrentValue(1)"/>
            <ActionCSO id="bonus" action="gold.AddCurrentValue(0.5)" followActions="pay; count"/>
            """);
        // Triggering pay makes gold (0 + 10) * 2 = 20, then chains count, which makes days 1. The
        // bonus follows both pay and count, so it runs twice and adds 0.5 each time: 20 + 0.5 +
        // 0.5 = 21.
        run.Get<ActionCSO>("pay").TriggerAction();
        Assert.Equal((21, 1), (run.Get<VariableDoubleCSO>("gold").Value, run.Get<VariableDoubleCSO>("days").Value));
    }

    /// <summary>
    /// The second Setup must replace the first subscription and not add to it, or told would reach
    /// 2. After TearDown the action still runs, but the view stays silent.
    /// </summary>
    [Fact]
    public void A_view_tells_of_each_action_once_however_often_it_was_set_up()
    {
        using ContentRun run = new("""<ActionCSO id="pay"/>""");
        ActionCSOView view = new SceneObject("view").Add<ActionCSOView>();
        int told = 0;
        view.Setup(run.Get<ActionCSO>());
        view.Setup(run.Get<ActionCSO>());
        view.DataChanged += (_, _, _) => told++;
        view.TriggerAction();
        Assert.Equal(1, told);
        view.TearDown();
        run.Get<ActionCSO>().TriggerAction();
        Assert.Equal(1, told);
    }

    [Fact]
    public void Timed_actions_make_up_for_the_time_away()
    {
        const string Contents = """
            <VariableDoubleCSO id="delays"/><VariableDoubleCSO id="hours"/><VariableDoubleCSO id="last"/>
            <DelayActionCSO id="delay" delay="0:00:10" action="delays.AddCurrentValue(1)"/>
            <IntervalActionCSO id="each" interval="1:00:00" intervalMode="FromLastTime" triggerInBetweens="true" action="hours.AddCurrentValue(1)"/>
            <IntervalActionCSO id="latest" interval="1:00:00" intervalMode="FromLastTime" action="last.AddCurrentValue(1)"/>
            """;
        // Both runs share this folder, so the second one continues from what the first has saved.
        string folder = TestFolder.New();
        DateTime start = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        using (ContentRun run = new(Contents, folder, at: start))
        {
            run.Get<DelayActionCSO>("delay").Run();
            // Nine seconds fall short of the ten-second delay, so delays stays 0. Both intervals
            // have no last time yet and have already happened one time at the start.
            run.Frame(9);
            Assert.Equal([0, 1, 1], Counts(run));
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: start.AddSeconds(10_000)))
        {
            // The clock now stands about 10,100 seconds after the start, with two full hours
            // (7,200) gone by. The delay ran out while the game was closed and counts 1. With
            // triggerInBetweens both missed hours are made up, 1 + 2 = 3; without it they count as
            // one, 1 + 1 = 2.
            run.Rest(100);
            Assert.Equal([1, 3, 2], Counts(run));
            // This brings the clock just past 13,600 seconds: beyond the third hour at 10,800 and
            // short of the fourth at 14,400, so both intervals gain exactly one.
            run.Rest(3500);
            Assert.Equal([1, 4, 3], Counts(run));
        }

        static IEnumerable<double> Counts(ContentRun run) =>
            new[] { "delays", "hours", "last" }.Select(id => run.Get<VariableDoubleCSO>(id).Value);
    }

    /// <summary>
    /// With no interval given, making up for missed times could go on without end, as no time lies
    /// between two of them. The rule is one trigger a frame.
    /// </summary>
    [Fact]
    public void An_interval_without_length_happens_once_a_frame()
    {
        using ContentRun run = new("""
            <VariableDoubleCSO id="count"/>
            <IntervalActionCSO id="each" intervalMode="FromLastTime" triggerInBetweens="true" action="count.AddCurrentValue(1)"/>
            """, at: new(2030, 1, 1, 13, 0, 0, DateTimeKind.Utc));
        // Read here and not assumed to be 0, because ContentRun plays frames while it begins and
        // those count too.
        double before = run.Get<VariableDoubleCSO>().Value;
        run.Frame();
        Assert.Equal(before + 1, run.Get<VariableDoubleCSO>().Value);
    }

    /// <summary>
    /// The interval is counted from startTime, so it falls on midnight whatever the hour the game
    /// was opened. Opening at 13:00 counts 1, not one for every day since 2000. Then 23:00 still
    /// gives 1, 01:00 gives 2, 23:00 gives 2, and the last hour ends just after midnight, which
    /// gives 3.
    /// </summary>
    [Fact]
    public void The_midnight_of_each_day_is_a_fixed_time()
    {
        using ContentRun run = new("""
            <VariableDoubleCSO id="days"/>
            <IntervalActionCSO id="midnight" startTime="2000-01-01" interval="1.00:00:00" action="days.AddCurrentValue(1)"/>
            """, at: new(2030, 1, 1, 13, 0, 0, DateTimeKind.Utc));
        foreach ((int hours, int days) in ((int, int)[])[(0, 1), (10, 1), (2, 2), (22, 2), (1, 3)])
        {
            run.Rest(hours * 3600);
            Assert.Equal(days, run.Get<VariableDoubleCSO>("days").Value);
        }
    }

    /// <summary>
    /// The level goes 0, 2, 5, 2, 5, 8. OnChange counts all 5 moves, or 2+3+3+3+3 = 14 levels.
    /// OnIncreaseSinceLast leaves out the fall to 2: 4 moves, or 2+3+3+3 = 11 levels.
    /// OnIncreaseSinceTop also leaves out the second climb to 5, which is no new top: 3 moves, or
    /// 2+3+3 = 8 levels.
    /// </summary>
    [Theory]
    [InlineData("OnChange", false, 5)]
    [InlineData("OnChange", true, 14)]
    [InlineData("OnIncreaseSinceLast", false, 4)]
    [InlineData("OnIncreaseSinceLast", true, 11)]
    [InlineData("OnIncreaseSinceTop", false, 3)]
    [InlineData("OnIncreaseSinceTop", true, 8)]
    public void Levels_trigger_actions(string mode, bool onceEveryLevel, int expected)
    {
        using ContentRun run = new($"""
            <LevelCSO id="level" startLevel="0"/>
            <VariableDoubleCSO id="count"/>
            <LevelUpActionCSO id="up" level="level" triggerMode="{mode}" triggerOnceEveryLevel="{(onceEveryLevel ? "true" : "false")}"
                              action="count.AddCurrentValue(1)"/>
            """);
        foreach (int level in (int[])[2, 5, 2, 5, 8]) run.Get<LevelCSO>("level").SetLevel(level);
        Assert.Equal(expected, run.Get<VariableDoubleCSO>("count").Value);
    }

    [Fact]
    public void A_count_takes_the_rewards_of_its_kind()
    {
        using ContentRun run = new("""
            <UniversalActionManager id="bus"/>
            <RewardCountCSO id="dice" rewardType="Diamond" defaultCount="10">
              <children><RewardCountCSO_AutoIncrement id="auto"/></children>
            </RewardCountCSO>
            """);
        // Count starts at 0 although defaultCount is 10. Of the two rewards of 3, the Diamond one
        // fits rewardType and is added, while None is ignored, which gives 3 and not 6.
        RewardCountCSO dice = run.Get<RewardCountCSO>("dice");
        Assert.Equal(0, dice.Count);
        foreach (RewardType type in (RewardType[])[RewardType.Diamond, RewardType.None])
            UniversalActionManager.BroadcastUniversal(new RewardGivenAction(null, new(new() { Type = type, Amount = 3 })));
        Assert.Equal(3, dice.Count);
    }

    /// <summary>
    /// Each row gives the receiver's types, its filter and the actions that should come through.
    /// The formula accepts positive results: 50-100 is refused, 150-100 accepted. A currency filter
    /// also refuses actions that have no currency. Being in the forest is enough for mode Any, but
    /// not for the default mode once the coast is named as well. The last two rows differ because
    /// both tree kinds share the type W1_Oak, while the board is of oak and not of young-oak.
    /// </summary>
    [Theory]
    [InlineData("actionTypes='CurrencySpendAction; HireWorkerAction'", "", "gold 50, diamonds 150, hire")]
    [InlineData("actionTypes='IValueAction'", "<actionFilter><ActionValueFilterCSO valueFilterFormula='x-100'/></actionFilter>", "diamonds 150")]
    [InlineData("actionTypes='IAction'", "<actionFilter><CurrencyTypeFilterCSO accepted='Diamond'/></actionFilter>", "diamonds 150")]
    [InlineData("actionTypes='IAction'", "<actionFilter><ActionContextFilterCSO contexts='forest' contextFilterMode='Any'/></actionFilter>",
        "gold 50, diamonds 150, hire, free pass, pass, board")]
    [InlineData("actionTypes='IAction'", "<actionFilter><ActionContextFilterCSO contexts='forest; coast'/></actionFilter>", "free pass, pass")]
    [InlineData("actionTypes='IAction'", "<actionFilter><ActionContextFilterCSO blockNonContextActions='true'><preFilters><CurrencyTypeFilterCSO accepted='Gold'/></preFilters></ActionContextFilterCSO></actionFilter>", "gold 50")]
    [InlineData("actionTypes='IAction'", "<actionFilter><OpenChestTypeFilterCSO accepted='Golden; Free'/></actionFilter>", "chest")]
    [InlineData("actionTypes='IAction'", "<actionFilter><NewpassTypeFilterCSO passTypes='Lunar; Easter' isPremium='true'/></actionFilter>", "pass")]
    [InlineData("actionTypes='IAction'", "<actionFilter><TreeTypePackageFilterCSO accepted='W1_Oak'/></actionFilter>", "board")]
    [InlineData("actionTypes='IAction'", "<actionFilter><TreeKindPackageFilterCSO accepted='young-oak'/></actionFilter>", "")]
    public void Receivers_react_to_what_their_filters_accept(string types, string filter, string expected)
    {
        using ContentRun run = new($"""
            <UniversalActionManager id="bus"/><World id="forest"/><World id="coast"/>
            <TreeKind id="oak" type="W1_Oak" available="seen" unlocked="known" props="props"/><TreeKind id="young-oak" type="W1_Oak" available="seen" unlocked="known" props="props"/>
            <TreeKindAvailable id="seen"/><TreeKindUnlocked id="known"/><TreeKindProps id="props"/>
            <VariableDoubleCSO id="count"/>
            <ActionReceiverCSO id="receiver" {types} action="count.AddCurrentValue(1)">{filter}</ActionReceiverCSO>
            """);
        World forest = run.Get<World>("forest");
        VariableDoubleCSO count = run.Get<VariableDoubleCSO>();
        List<string> heard = [];
        // Reusable actions are fetched right before their own broadcast; fetching the gold and
        // diamond ones together would leave both with the later values.
        Try("gold 50", CurrencySpendAction.GetReusable(forest, Currency.Gold, 50));
        Try("diamonds 150", CurrencySpendAction.GetReusable(forest, Currency.Diamond, 150));
        Try("hire", HireChopperAction.GetReusable_Chopper(forest));
        Try("chest", new OpenChestAction(ChestType.Golden, null));
        Try("free pass", new ClaimNewpassRewardAction(NewpassType.Lunar, isPremium: false));
        Try("pass", new ClaimNewpassRewardAction(NewpassType.Lunar, isPremium: true));
        Try("board", ProducePackageAction.GetReusable(forest, new Board(run.Get<TreeKind>("oak")), 1));
        Assert.Equal(expected, string.Join(", ", heard));

        // Whether the receiver reacted is read from the counter straight after the broadcast,
        // which works because receivers are called before BroadcastUniversal returns.
        void Try(string name, IAction action)
        {
            double before = count.Value;
            UniversalActionManager.BroadcastUniversal(action);
            if (count.Value > before) heard.Add(name);
        }
    }

    /// <summary>
    /// Each round opens the game anew on the same folder, so days is the saved total. From 23:00,
    /// 59 minutes later is still the same day (1), 60 minutes is midnight and a new day (2), and 61
    /// minutes adds nothing more.
    /// </summary>
    [Fact]
    public void A_login_counts_once_a_day()
    {
        const string Contents = """
            <VariableDoubleCSO id="days"/><DailyLoginActionReceiverCSO id="login" action="days.AddCurrentValue(1)"/>
            """;
        string folder = TestFolder.New();
        DateTime evening = new(2030, 1, 1, 23, 0, 0, DateTimeKind.Utc);
        foreach ((double minutes, int days) in ((double, int)[])[(0, 1), (59, 1), (60, 2), (61, 2)])
        {
            using ContentRun run = new(Contents, folder, at: evening.AddMinutes(minutes));
            Assert.Equal(days, run.Get<VariableDoubleCSO>().Value);
            run.Save();
        }
    }

    /// <summary>
    /// Turns a lambda into a receiver, so that a test can write down what it hears.
    /// </summary>
    private sealed class Receiver(Action<IAction> receive) : IActionReceiver
    {
        public void ReceiveAction(IAction action) => receive(action);
    }
}
