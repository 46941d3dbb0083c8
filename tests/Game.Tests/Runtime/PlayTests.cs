using Engine;
using Varrow.Idle;

namespace Game.Tests.Runtime;

/// <summary>What everyone may ask of the running game.</summary>
public class PlayTests
{
    [Fact]
    public void One_transition_runs_at_a_time()
    {
        using GameRun run = new();
        List<GameplayTransitionRequest> asked = [];
        GameplayStatics.OnWorldSwitchRequested += asked.Add;
        GameplayStatics.OnWorldPrestigeRequested += asked.Add;
        GameplayStatics.OnChangeProviderRequested += asked.Add;
        World world = new();
        int completed = 0, changes = 0;

        GameplayStatics.RequestWorldSwitch(world, () => completed++);
        asked[0].OnChanged += () => changes++;
        AssertRefused("Still switching world. Can not switch again.", () => GameplayStatics.RequestWorldSwitch(world, null));
        AssertRefused("Still switching world. Can not prestige again.", () => GameplayStatics.RequestWorldPrestige(world, 1));
        asked[0].MarkStarted();
        asked[0].MarkCompleted();
        asked[0].MarkCompleted();
        Assert.Equal((1, 2), (completed, changes));

        GameplayStatics.RequestWorldPrestige(world, 3);
        AssertRefused("Still prestiging world. Can not do again.", () => GameplayStatics.RequestChangeProvider(AuthProvider.Google));
        asked[1].MarkCompleted();
        GameplayStatics.RequestChangeProvider(AuthProvider.Google);
        Assert.Equal([typeof(GameplayWorldSwitchRequest), typeof(GameplayWorldPrestigeRequest), typeof(GameplayChangeProviderRequest)],
            asked.Select(request => request.GetType()));
    }

    private static void AssertRefused(string message, Action request) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(request).Message);

    [Fact]
    public void Overlays_that_are_gone_do_not_hide_the_world_for_ever()
    {
        using GameRun run = new();
        GameplayVariables play = GameplayVariables.Instance;
        List<bool> hidden = [];
        play.HasAnyFullscreenOverlay.OnValueChanged += () => hidden.Add(play.HasAnyFullscreenOverlay.Value);
        SceneObject map = new("map");
        play.RegisterFullscreenOverlay(map);
        play.RegisterFullscreenOverlay(map);
        play.UnregisterFullscreenOverlay(this);
        play.UnregisterFullscreenOverlay(map);
        play.RegisterFullscreenOverlay(map);
        Assert.Equal([true, false, true], hidden);

        run.Pause();
        run.Resume();
        Assert.Same(map, Assert.Single(play.GetFullscreenOverlays()));
        map.DestroyNow();
        run.Pause();
        Assert.True(play.HasAnyFullscreenOverlay.Value);
        run.Resume();
        Assert.False(play.HasAnyFullscreenOverlay.Value);
        Assert.Contains("no longer valid", Assert.Single(Log.Lines).Text);
    }

    [Fact]
    public void Times_are_written_out()
    {
        Assert.Equal("1970/01/02 00:00:01 (86401.5s) (7)", GameTime.FormatPreciseDebugTime(86401.5, 7));
        Assert.Equal("01:00:05", GameTime.FormatTimeSpan(3605, @"hh\:mm\:ss"));
        Assert.Equal("9.223372036854776E+18s", GameTime.FormatTimeSpan(9.223372036854776e18, "g"));
        // Longer than any time span.
        Assert.Equal("1000000000000s", GameTime.FormatTimeSpan(1e12, "g"));
    }
}
