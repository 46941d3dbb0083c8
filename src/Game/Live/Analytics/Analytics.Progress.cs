using Varrow.Idle;
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Varrow;

public static partial class Analytics
{
    private const ClientFlags AllButAppsflyer = ClientFlags.All & ~ClientFlags.Appsflyer;

    /// <summary>As events count them: the main one is the first.</summary>
    private static int WorldNumber => (CurrentWorld?.Index ?? 0) + 1;

    public static void OnWorldReady()
    {
        if (!TimeController.Instance.Synced) LogEvent(ClientFlags.GameAnalytics | ClientFlags.Appsflyer, "no_internet");
    }

    /// <summary>The world has got another factory.</summary>
    public static void OnPrestiged(World world)
    {
        LogEvent(ClientFlags.All, $"f{WorldNumber}_prestige_{world.PrestigeIndex}");
        if (world.IsMainWorld)
        {
            string level = Write(world.PrestigeIndex + 1);
            LogEvent(ClientFlags.All, $"factory_{level}");
            TellOnly(ClientFlags.Appsflyer, "af_level_achieved", ("af_level", level), ("af_score", level));
        }
        LogEvent(ClientFlags.Appsflyer, "progress_simple");
    }

    public static void OnChopperHired(int count) => LogEvent(AllButAppsflyer, $"f{WorldNumber}_hire_chopper");

    public static void OnPlanterHired(int count) => LogEvent(AllButAppsflyer, $"f{WorldNumber}_hire_planter");

    public static void OnTutorialStepCompleted(TutorialStep step)
    {
        LogEvent(AllButAppsflyer, "tutorial_" + step.analyticsName);
        foreach (string name in (ReadOnlySpan<string>)["tutorial", "soft_tutorial"])
            Tell(ClientFlags.Appsflyer, name, ("step", step.analyticsName), ("name", step.analyticsName));
        if (step.manager.IsMainStep(step) && step.manager.IsMainCompleted) LogEvent(ClientFlags.Appsflyer, "tutorial_finished");
    }

    public static void OnChestOpened(string type, string placement, string values) { }

    public static void OnMission2Status(string name, int number, string type, string status, Extras? extras = null) { }

    public static void OnOrderStart(string type, string placement, string startType, double? hardValue = null) { }

    public static void OnOrderComplete(string id, string type, string placement, string reward) { }

    public static void OnOrderReward(string orderId, string reward, double value) { }

    public static void OnOrderCanceled(string type, string placement) { }
}
