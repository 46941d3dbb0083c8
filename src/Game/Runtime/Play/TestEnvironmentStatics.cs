using Brackwen;
using Engine;
using KZRA.Core.CallbackLists;

/// <summary>A scene that shows chosen views alone learns here how far the start has come.</summary>
public static class TestEnvironmentStatics
{
    [field: RunState] public static CallbackList<Launcher> OnLauncherCompleted { get; set; } = new();

    [field: RunState] public static CallbackList<GameController> OnGameControllerCompleted { get; set; } = new();

    /// <summary>The game shows no world of its own accord.</summary>
    [field: RunState] public static bool IsTestEnvironment { get; set; }

    public static void TriggerLauncherCompleted(Launcher launcher) => OnLauncherCompleted.Invoke(launcher);

    public static void TriggerGameControllerCompleted(GameController controller) => OnGameControllerCompleted.Invoke(controller);
}
