using Varrow.Idle;
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Varrow;

public static partial class Analytics
{
    public static void OnWorldReady() { }

    public static void OnPrestiged(World world) { }

    public static void OnChopperHired(int count) { }

    public static void OnPlanterHired(int count) { }

    public static void OnTutorialStepCompleted(TutorialStep step) { }

    public static void OnChestOpened(string type, string placement, string values) { }

    public static void OnMission2Status(string name, int number, string type, string status, Extras? extras = null) { }

    public static void OnOrderStart(string type, string placement, string startType, double? hardValue = null) { }

    public static void OnOrderComplete(string id, string type, string placement, string reward) { }

    public static void OnOrderReward(string orderId, string reward, double value) { }

    public static void OnOrderCanceled(string type, string placement) { }
}
