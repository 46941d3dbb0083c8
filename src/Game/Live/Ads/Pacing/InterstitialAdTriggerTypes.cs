using Brackwen;
using Varrow.Idle;

/// <summary>Why an advertisement comes by itself. Reports know it by these names.</summary>
public enum InterstitialAdTriggerTypes
{
    None = 0,
    ClaimFactoryReward = 1,
    ClaimWorkshopReward = 2,
    StartWorkshopPhase = 201,
    SwitchToVillageFromMain = 401,
    SwitchToMainFromVillage = 402,
    SwitchToMainFromLTE = 403,
    ExitMachineDetailPopup = 501,
    IntervalShow = 601,
}

/// <summary>A moment that suits an advertisement, and what comes after it. Nobody takes it up: advertisements come by the clock alone.</summary>
public readonly record struct InterstitialBroadcastData(InterstitialAdTriggerTypes TriggerType, Action? FinalAction = null) : IBroadcastData
{
    public static void Tell(InterstitialAdTriggerTypes moment) =>
        Universe.Instance?.GameServices.BroadcastService.Broadcast(new InterstitialBroadcastData(moment));
}
