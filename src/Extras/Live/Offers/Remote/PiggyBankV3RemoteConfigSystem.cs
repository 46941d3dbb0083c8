using Engine;
using PiggyBank_v3;

/// <summary>Lets the makers say when there are pigs, how long each stays, and who has the first one again after the last.</summary>
public sealed class PiggyBankV3RemoteConfigSystem : OfferRemoteConfigSystem
{
    public string seasonKey = "piggy_bank_season", pigKey = "piggy_bank_pigs";
    [Needed] public PiggyBankV3Manager manager = null!;

    protected override void Apply(MeridelSDKRemoteConfig config)
    {
        MeridelSDKRemoteConfigReader season = Open(config, seasonKey), pigs = Open(config, pigKey);
        manager.seasonConfig.SetOverridingConfig(Read<double>(season, "startTime"), Read<double>(season, "duration"), Read<double>(season, "interval"));
        foreach (PiggyBankV3PigGroupConfig group in manager.groupConfigs)
        {
            group.SetOverridingConfig(Read<bool>(pigs, group.remoteConfigKey + ".repeatable"));
            foreach (PiggyBankV3PigUnitConfig pig in group.configs)
                pig.SetOverridingConfig(Read<double>(pigs, $"{group.remoteConfigKey}.{pig.nameTag}.duration"));
        }
    }

    private static MeridelSDKRemoteConfigReader Open(MeridelSDKRemoteConfig config, string key)
    {
        MeridelSDKRemoteConfigReader reader = new(null);
        Attempt(key, () => reader = new(config.GetValue(key, out object? value) ? value : null));
        return reader;
    }

    /// <returns>Null if they say nothing about it, or nonsense.</returns>
    private static T? Read<T>(MeridelSDKRemoteConfigReader reader, string path) where T : struct
    {
        T? said = null;
        Attempt(path, () => said = reader.TryGetValue(path, out T value) ? value : null);
        return said;
    }
}
