/// <summary>What must be ready before the game opens.</summary>
[Flags]
public enum LoadingFlag
{
    Bootstrapped = 1,
    TimeSynced = 2,
    SplitTestsReady = 4,
    StoreReady = 8,
    /// <summary>The time servers have answered or not.</summary>
    TimeSyncedGrace = 16,
    Consents = 32,
    ClientReady = 128,
    VersionCheck = 256,
    InitAssets = 512,
    RemoteConfig = 1024,
    Required = 1983,
}
