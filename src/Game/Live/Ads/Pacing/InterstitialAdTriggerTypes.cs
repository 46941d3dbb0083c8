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
