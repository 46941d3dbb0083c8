/*
 * Runs small XML contents in a ContentRun and checks what they have done over time, on conditions
 * and across restarts. A restart is a second ContentRun on the same folder, so only what
 * run.Save() wrote can be found again. Events and variables show what was executed, and the start
 * time given to a run stands in for the time that passed between two sessions.
 */
using Brackwen.ExecutingFeature;
using Brackwen.TimingFeature;
using Engine;
using Game.Tests.Content;
using OstrelExtra.Composition;

namespace Game.Tests.Runtime;

/// <summary>Contents that have something done, and things that take their time.</summary>
public class ExecutorTests
{
    /// <summary>
    /// The first mode counts full hours from midnight, so at 10:20 the next strike is 11:00, 40
    /// minutes away, and at 15:30 it is 16:00, 30 minutes away. The second counts an hour from the
    /// strike itself, which gives 60 both times.
    /// </summary>
    [Theory]
    [InlineData("FromStartTimeByInterval", 40, 30)]
    [InlineData("FromExecuteTime", 60, 60)]
    public void A_clock_strikes_once_for_all_that_was_missed(string mode, int minutesToNext, int minutesToNextAgain)
    {
        string folder = TestFolder.New();
        string contents = $"""<AssetTimedExecutor id="clock" nextTimeMode="{mode}" startTime="2030-01-01 00:00" interval="1:00:00"/>""";
        DateTime start = new(2030, 6, 1, 10, 20, 0, DateTimeKind.Utc);
        // Counts over all three runs, as each run has a clock of its own that Follow must hook up
        // before the first frame.
        int strikes = 0;
        using (ContentRun run = new(contents, folder, at: start))
        {
            AssetTimedExecutor clock = Follow(run);
            run.Frame(1);
            Assert.Equal(1, strikes);
            Assert.InRange(clock.RemainingTimeToExecute.Value, minutesToNext * 60 - 3, minutesToNext * 60);
            run.Save();
        }
        // One minute too early, at 10:59 or 11:19. A clock that had forgotten its saved time would
        // strike here as it did in the first run.
        using (ContentRun run = new(contents, folder, at: start.AddMinutes(minutesToNext - 1)))
        {
            Follow(run);
            run.Frame(1);
            Assert.Equal(1, strikes);
        }
        // Several intervals have gone by, yet strikes may only rise from 1 to 2. The second frame
        // would reveal a clock that catches up one strike per frame.
        using (ContentRun run = new(contents, folder, at: new(2030, 6, 1, 15, 30, 0, DateTimeKind.Utc)))
        {
            AssetTimedExecutor clock = Follow(run);
            run.Frame(1);
            run.Frame(1);
            Assert.Equal(2, strikes);
            Assert.InRange(clock.RemainingTimeToExecute.Value, minutesToNextAgain * 60 - 4, minutesToNextAgain * 60);
        }

        AssetTimedExecutor Follow(ContentRun run)
        {
            AssetTimedExecutor clock = run.Get<AssetTimedExecutor>();
            clock.OnExecuted += _ => strikes++;
            return clock;
        }
    }

    [Fact]
    public void Conditions_have_things_done_in_their_order()
    {
        using ContentRun run = new("""
            <VariableDoubleCSO id="gold"/><VariableDoubleCSO id="ten" startValue="10"/><VariableDoubleCSO id="logs"/><VariableBoolCSO id="open"/>
            <ConditionGroupCSO id="rich"><entries><ConditionGroupEntry numberValue="gold" numberCompareWith="50"/></entries></ConditionGroupCSO>
            <AssetExecutable_SetDoubleValue id="bring" logRewardAmountRandomizer="ten" logRewardAmount="logs"/>
            <AssetExecutable_SwitchBoolValue id="flip" variableBoolCso="open"/>
            <AssetExecutable_Sequence id="both" assetExecutables="bring; flip"/>
            <AssetExecutable_Sequence id="blocked" assetExecutables="flip" progressCondition="rich"/>
            <AssetExecutor_ExecuteOnCondition id="start" condition="rich" triggerMode="OnStart" conditionMode="IfFalse" executables="both; blocked"/>
            <AssetExecutor_ExecuteOnCondition id="change" condition="rich" executables="flip"/>
            """);
        // Gold starts at 0, so rich is false and the start executor runs: bring makes logs 10 and
        // flip opens. Had blocked ignored its condition, a second flip would have closed it again.
        Assert.Equal((10, true), State());
        run.Get<VariableDoubleCSO>("gold").SetCurrentValue(60);
        Assert.Equal((10, false), State());
        // Becoming rich flipped once; becoming poor again must not, and logs staying at 10 shows
        // that the start executor did not run a second time.
        run.Get<VariableDoubleCSO>("gold").SetCurrentValue(0);
        Assert.Equal((10, false), State());

        (double, bool) State() => (run.Get<VariableDoubleCSO>("logs").Value, run.Get<VariableBoolCSO>("open").Value);
    }

    [Fact]
    public void A_progress_goes_on_after_a_restart()
    {
        string folder = TestFolder.New();
        const string Contents = """<AssetProgressible id="trip" doSave="true"/><AssetProgressible id="nap"/>""";
        using (ContentRun run = new(Contents, folder))
        {
            AssetProgressible trip = run.Get<AssetProgressible>("trip");
            int changes = 0;
            trip.OnProgressChanged += _ => changes++;
            trip.SetValues(10, 12.5, 20);
            // The same values again must raise no event, which is why changes is still 1 below.
            trip.SetValues(10, 12.5, 20);
            run.Get<AssetProgressible>("nap").SetValues(0, 1, 2);
            Assert.Equal((1, true), (changes, trip.IsInProgress()));
            run.Save();
        }
        using (ContentRun run = new(Contents, folder))
        {
            IProgressibleView_Values view = new SceneObject("view").Add<IProgressibleView_Values>();
            view.Setup(run.Get<AssetProgressible>("trip"));
            // Between 10 and 20, a value of 12.5 leaves 7.5, so a quarter is done and three
            // quarters remain.
            Assert.Equal((7.5, 0.25f, 0.75f), (view.RemainingValue, view.CurrentValueRatio, view.RemaningValueRatio));
            // Without doSave nothing of nap is kept. Its empty range must give a ratio of 0, not a
            // division by zero, and counts as finished.
            view.Setup(run.Get<AssetProgressible>("nap"));
            Assert.Equal((0, 0f), (view.RemainingValue, view.CurrentValueRatio));
            Assert.True(view.Data!.IsFinished());
        }
    }
}
