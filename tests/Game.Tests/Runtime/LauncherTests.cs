using Engine;
using Services;
using Varrow;

namespace Game.Tests.Runtime;

public sealed class LauncherTests : IDisposable
{
    private readonly string _servers = Directory.CreateTempSubdirectory("servers-").FullName;
    private readonly GameRun _run;
    private readonly Moods _moods;

    public LauncherTests()
    {
        GameParts.Register();
        _run = new();
        _moods = OutsideParties.Install(_servers);
        // Without a network there is nobody else.
        TimeController.ServerPool = [new AdhocTimeServer($"http://{LocalServers.Host}/time")];
    }

    public void Dispose()
    {
        _run.Dispose();
        Directory.Delete(_servers, recursive: true);
    }

    private static bool IsPlaying => Scenes.Active.Name == "game";

    private static bool IsAsking => LauncherPopupController.Instance is { Container.Current: ConnectionPopup };

    /// <summary>The player agrees to the terms and waits.</summary>
    private void Wait()
    {
        for (int i = 0; i < 3000 && !IsPlaying && !IsAsking; i++)
        {
            _run.Frame(0.1);
            if (LauncherPopupController.Instance is { Container.Current: GdprPopup terms }) terms.OnAgreed();
            // Files, keys and the scene are made ready elsewhere.
            Thread.Sleep(1);
        }
    }

    [Theory]
    [InlineData("", Mood.Well, true)]
    [InlineData("country/", Mood.Silent, true)]
    [InlineData("country/", Mood.Garbage, true)]
    [InlineData("config/", Mood.Silent, true)]
    [InlineData("config/", Mood.Garbage, true)]
    [InlineData("game/account/postlogin", Mood.Broken, true)]
    [InlineData("time", Mood.Silent, false)]
    [InlineData("game/handshake", Mood.Silent, false)]
    [InlineData("game/account/login", Mood.Garbage, false)]
    public void Every_start_ends_in_play_or_in_a_question(string party, Mood mood, bool isPlaying)
    {
        if (mood != Mood.Well) _moods[party] = mood;
        Scenes.Load("launcher");
        Wait();
        Assert.Equal((isPlaying, !isPlaying), (IsPlaying, IsAsking));
        if (isPlaying) return;
        // The way on: the party is well again, and the player tries once more.
        _moods.Clear();
        LauncherPopupController.Instance!.Container!.Current!.Dismiss(false, 0);
        Wait();
        Assert.True(IsPlaying);
    }
}
