using Brackwen;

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

/// <summary>The player does something after which an advertisement may come, and then the action.</summary>
public readonly record struct InterstitialBroadcastData(InterstitialAdTriggerTypes TriggerType, Action? FinalAction = null) : IBroadcastData;
