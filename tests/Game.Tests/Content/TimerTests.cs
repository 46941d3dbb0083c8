using Brackwen;
using OstrelExtra.Composition;

namespace Game.Tests.Content;

public class TimerTests
{
    private static readonly DateTime Start = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void A_cooldown_ends_in_its_time_also_while_the_game_is_closed()
    {
        const string Contents = """<CooldownUntilTimeCSO id="short"/><CooldownUntilTimeCSO id="long"/>""";
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder, at: Start))
        {
            CooldownUntilTimeCSO cooldown = run.Get<CooldownUntilTimeCSO>("short");
            List<bool> heard = [];
            cooldown.OnCooldownChanged += changed => heard.Add(changed.IsCoolingDown);
            cooldown.SetUntilTimeFromNow(10);
            cooldown.ExtendCoolingDownTime(20);
            run.Rest(29);
            Assert.Equal([true, true], heard);
            run.Rest(1);
            Assert.Equal([true, true, false], heard);
            cooldown.SetUntilTimeFromNow(-5);
            cooldown.ExtendCoolingDownTime(60);
            cooldown.ClearUntilTime();
            Assert.Equal([true, true, false, false, true, false], heard);
            cooldown.SetUntilTimeFromNow(100);
            run.Get<CooldownUntilTimeCSO>("long").SetUntilTimeFromNow(1000);
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: Start.AddSeconds(500)))
            Assert.Equal((false, true), (run.Get<CooldownUntilTimeCSO>("short").Value, run.Get<CooldownUntilTimeCSO>("long").Value));
        // The clock ran ahead and has been put right.
        using (ContentRun run = new(Contents, folder, at: Start.AddYears(-1)))
        {
            run.Rest(100);
            Assert.Equal((false, true), (run.Get<CooldownUntilTimeCSO>("short").Value, run.Get<CooldownUntilTimeCSO>("long").Value));
        }
    }

    [Fact]
    public void A_cooldown_from_before_the_start_holds_from_the_start_on()
    {
        const string Contents = """
            <ConditionGroupCSO id="isReady"><entries><ConditionGroupEntry boolValue="wait" flip="true"/></entries></ConditionGroupCSO>
            <AssetUnlockable id="gift" availableCondition="isReady"/>
            <AssetUnlockableWorker_AutoUnlocker id="giver" unlockable="gift"/>
            <CooldownUntilTimeCSO id="wait"/>
            """;
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder, at: Start))
        {
            run.Get<CooldownUntilTimeCSO>().SetUntilTimeFromNow(100);
            run.Get<AssetUnlockable>().SetUnlocked(false);
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: Start.AddSeconds(50)))
        {
            Assert.False(run.Get<AssetUnlockable>().IsUnlocked.Value);
            run.Rest(50);
            Assert.True(run.Get<AssetUnlockable>().IsUnlocked.Value);
        }
    }

    [Fact]
    public void A_moment_is_fixed_or_set_or_follows_another()
    {
        using ContentRun run = new("""
            <TargetTimeCSO id="fixed" targetTime="1970-01-01 00:10:00" currentTimeCSO="clock"/>
            <TargetTimeCSO id="set" currentTimeCSO="clock"/>
            <TargetTimeCSO id="following" targetTimeCSO="set"/>
            <VariableDoubleCSO id="clock" startValue="500"/>
            """);
        TargetTimeCSO set = run.Get<TargetTimeCSO>("set"), following = run.Get<TargetTimeCSO>("following");
        List<double> heard = [];
        following.OnTimeChanged += changed => heard.Add(changed.TargetTime);
        set.SetCustomTargetTimeFromNow(50.5);
        Assert.Equal([550.5], heard);
        Assert.Equal((600, 500), (run.Get<TargetTimeCSO>("fixed").Value, run.Get<TargetTimeCSO>("fixed").CurrentTime));
    }
}
