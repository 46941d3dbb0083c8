using Drawing;
using Engine;
using Player.Graphics;

namespace Player;

/// <summary>The parts of the program put together, and one run of the game in them.</summary>
internal sealed class GameSession : IDisposable
{
    private const string StartScene = "sawmill";

    private readonly Options _options;

    public GameSession(Options options)
    {
        _options = options;
        DrawingSide.Install();
        Run = new();
        Scenes.Load(options.Subject ?? StartScene);
    }

    public GameRun Run { get; }

    /// <summary>As given at the start, else as set in the game, else what suits the machine.</summary>
    public Quality Quality(string renderer) => (_options.Quality ?? Preferences.GetText("drawing-quality", "auto")) switch
    {
        "low" => Graphics.Quality.Low,
        "high" => Graphics.Quality.High,
        _ => Graphics.Quality.For(renderer),
    };

    public void Dispose() => Run.Dispose();
}
