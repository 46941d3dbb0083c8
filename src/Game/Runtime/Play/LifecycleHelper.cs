using Brackwen;
using Engine;
using KZRA.Core.CallbackLists;
using Varrow.Idle;

/// <summary>The player leaves the program and comes back. Silent until the game scene is up, and while accounts change.</summary>
public static class LifecycleHelper
{
    [field: RunState] public static CallbackList OnAppPaused { get; set; } = new();

    [field: RunState] public static CallbackList OnAppResumed { get; set; } = new();

    private static bool IsPlaying => GameplayStatics.StartupFinished && !GameplayStatics.IsSwitchingAccount;

    public static void OnPaused()
    {
        if (!IsPlaying) return;
        Universe.Instance?.OnApplicationPaused();
        OnAppPaused.Invoke();
        SaveLoadStatics.RequestSave(SaveRequestSource.Manual);
    }

    public static void OnResumed()
    {
        if (!IsPlaying) return;
        Universe.Instance?.OnApplicationResumed();
        OnAppResumed.Invoke();
    }
}
