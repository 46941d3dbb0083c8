using Engine;

namespace Varrow;

/// <summary>Reports what players do. Each method is one event that a feature tells of when it happens.</summary>
[DeclaredOnly]
public static partial class Analytics
{
    public static bool IsInitialized => false;

    /// <summary>Over all starts of the game.</summary>
    public static float TimePlayedSeconds => 0;

    public static void Initialize(bool update, Action? callback) { }

    public static void OnApplicationPause() { }

    public static void OnApplicationResume() { }

    public static void OnGameLaunched() { }

    public static void OnApplicationLaunchFromNotification(string notiName, double timeToClick, bool isLoginThroughNotify) { }

    public static void OnInitiationStep(string stepName, double stepTime, double timeFromStart, string result) { }

    /// <param name="time">Seconds until the player answered.</param>
    public static void OnIdfaRequest(string type, string status, double? time = null) { }

    public static void OnConsent(string status, double time, string? tcString) { }
}
