using Drawing;
using Engine;
using Services;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Runtime;

/// <summary>Plays as a stranger would, with nothing but fingers.</summary>
public sealed class FirstMinutesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("player-").FullName;
    private GameRun? _run;

    private static World World => GameplayVariables.Instance.GetActiveWorld()!;

    public void Dispose()
    {
        _run?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void Start(DateTime now)
    {
        _run?.Dispose();
        DrawingSide.Install();
        GameParts.Register();
        _run = new(folder: Path.Combine(_folder, "game"));
        WallClock.UtcNow = now;
        OutsideParties.Install(Path.Combine(_folder, "servers"));
        Scenes.Load("launcher");
        Until(() => GameplayStatics.StartupFinished, () =>
        {
            if (LauncherPopupController.Instance is { Container.Current: GdprPopup terms }) Press(terms, "answer");
        });
    }

    private void Until(Func<bool> isReached, Action? meanwhile = null)
    {
        for (int i = 0; i < 3000 && !isReached(); i++)
        {
            Play(0.1);
            meanwhile?.Invoke();
            // Files, keys and scenes are made ready elsewhere.
            Thread.Sleep(1);
        }
        Assert.True(isReached());
    }

    private void Play(double seconds)
    {
        for (; seconds > 0; seconds -= 0.1) _run!.Frame(0.1);
    }

    private void Press(SceneComponent part, string button)
    {
        RawInput.Click(KZRA.Core.TransformExtensions.FindDeep(part.Transform, button)!.Object);
        Play(0.5);
    }

    [Fact]
    public void A_new_player_earns_improves_leaves_and_comes_back()
    {
        DateTime now = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        Start(now);
        Play(12);
        Assert.InRange(World.Gold, 20, 30);
        Assert.True(SoundManager.Instance!.music!.IsPlaying);
        Assert.False(SoundManager.Instance.sfx!.IsPlaying);
        Press(Scenes.FindComponent<FactoryOffice>()!, "improve");
        Press(Scenes.FindComponent<FactoryOfficeSheet>()!, "buy");
        Upgradable saws = Assets.Find<Upgradable>("saws")!;
        Assert.Equal(2, saws.CurrentLevel);
        double gold = World.Gold, rate = World.Parameters!.ProcessEarning.Value;
        Assert.True(rate > 2);
        _run!.Pause();

        Start(now.AddHours(1));
        Assert.Equal(2, Assets.Find<Upgradable>("saws")!.CurrentLevel);
        OfflinePopup? away = null;
        Until(() => (away = OfflinePopupController.Instance?.Container?.Current as OfflinePopup) != null);
        Play(1);
        double before = World.Gold;
        Assert.InRange(before, gold, gold + 10 * rate);
        Press(away!, "take");
        Play(1);
        Assert.InRange(World.Gold - before, 3500 * rate * 0.5, 3700 * rate * 0.5 + 10 * rate);
        Assert.DoesNotContain(Log.Lines, line => line.Level == LogLevel.Error);
    }
}
