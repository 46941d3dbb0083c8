using Engine;

namespace Game.Tests.Runtime;

/// <summary>A small child has got hold of the game.</summary>
public sealed class WildPlayTests : IDisposable
{
    private readonly PlayerRun _player = new();
    private readonly List<string> _errors = [];

    public WildPlayTests() => Log.Written += Note;

    public void Dispose()
    {
        _player.Dispose();
        Log.Written -= Note;
    }

    private void Note(LogLine line)
    {
        // Children buy things, and stop halfway.
        if (line.Level == LogLevel.Error && !line.Text.Contains("OnPurchaseFailed")) _errors.Add(line.Text);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_hands_do_nothing_breaks(int seed)
    {
        _player.Start(new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc));
        GameRun run = _player.Run!;
        GameRandom.Seed(seed);
        Random chance = new(seed);
        for (int i = 0; i < 4000; i++)
        {
            Act(run, chance);
            run.Frame(chance.Next(100) == 0 ? 0.5 : 1 / 60.0);
        }
        Assert.Empty(_errors);
    }

    private static void Act(GameRun run, Random chance)
    {
        Vector2 point = new(chance.Next(Screen.Width), chance.Next(Screen.Height));
        Key key = (Key)chance.Next(1, (int)Key.F12);
        switch (chance.Next(60))
        {
            case < 10:
                RawInput.Press(0, point);
                RawInput.Lift(0);
                break;
            case 10: RawInput.Press(chance.Next(2), point); break;
            case 11: RawInput.Move(chance.Next(2), point); break;
            case 12: RawInput.Lift(chance.Next(2)); break;
            case 13: RawInput.TurnWheel(chance.Next(-3, 4)); break;
            case 14: RawInput.KeyDown(key); break;
            case 15: RawInput.KeyUp(key); break;
            case 16: RawInput.Type("ä🌲"); break;
            case 17 when Device.Dialogs is [var dialog, ..]: dialog.Answer(chance.Next(dialog.Buttons.Count)); break;
            case 18 when chance.Next(20) == 0: Screen.Resize(new(chance.Next(100, 1400), chance.Next(100, 2200))); break;
            case 19 when chance.Next(20) == 0:
                run.Pause();
                run.Rest(chance.Next(10_000));
                run.Resume();
                break;
        }
    }
}
