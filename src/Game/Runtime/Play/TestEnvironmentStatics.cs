using Brackwen;
using Engine;

/// <summary>A scene that shows chosen views alone learns here how far the start has come.</summary>
public static class TestEnvironmentStatics
{
    static TestEnvironmentStatics() =>
        RunReset.Register(() => (IsTestEnvironment, OnLauncherCompleted, OnGameControllerCompleted) = (false, null, null));

    public static event Action<Launcher>? OnLauncherCompleted;

    public static event Action<GameController>? OnGameControllerCompleted;

    /// <summary>The game shows no world of its own accord.</summary>
    public static bool IsTestEnvironment { get; set; }

    public static void TriggerLauncherCompleted(Launcher launcher) => OnLauncherCompleted?.Invoke(launcher);

    public static void TriggerGameControllerCompleted(GameController controller) => OnGameControllerCompleted?.Invoke(controller);
}
