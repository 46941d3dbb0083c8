/// <summary>A part of the start whose time is taken.</summary>
public sealed class InitiationStep(string stepName)
{
    public static readonly InitiationStep API = new(nameof(API));
    public static readonly InitiationStep Assets = new(nameof(Assets));
    public static readonly InitiationStep Consents = new(nameof(Consents));
    public static readonly InitiationStep RemoteConfig = new(nameof(RemoteConfig));
    public static readonly InitiationStep Store = new(nameof(Store));
    public static readonly InitiationStep TimeSync = new(nameof(TimeSync));
    public static readonly InitiationStep SplitTest = new(nameof(SplitTest));
    public static readonly InitiationStep WaitBootstrap = new(nameof(WaitBootstrap));
    public static readonly InitiationStep ClientServer = new(nameof(ClientServer));
    public static readonly InitiationStep CheckVersion = new(nameof(CheckVersion));
    public static readonly InitiationStep SwitchGameScene = new(nameof(SwitchGameScene));
    public static readonly InitiationStep SwitchGameScene_UniverseInit = new(nameof(SwitchGameScene_UniverseInit));
    public static readonly InitiationStep SwitchGameScene_SpawnUIs = new(nameof(SwitchGameScene_SpawnUIs));
    public static readonly InitiationStep SwitchGameScene_SpawnWorld = new(nameof(SwitchGameScene_SpawnWorld));
    public static readonly InitiationStep SwitchGameScene_PostInit = new(nameof(SwitchGameScene_PostInit));
    public static readonly InitiationStep Bootstrap_Mediation = new(nameof(Bootstrap_Mediation));
    public static readonly InitiationStep Bootstrap_EarlyAppsflyer = new(nameof(Bootstrap_EarlyAppsflyer));
    public static readonly InitiationStep Bootstrap_Analytics = new(nameof(Bootstrap_Analytics));
    public static readonly InitiationStep MeridelSDKInit = new(nameof(MeridelSDKInit));

    public string StepName => stepName;
}
