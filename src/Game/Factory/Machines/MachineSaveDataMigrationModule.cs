using Brackwen.MachineFeatureV2.Upgradable;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>Authored: how an older version saved the levels of the machine.</summary>
public sealed class MachineOldSaveDataConfig
{
    /// <summary>The old levels that are the first today.</summary>
    public int processDuration_StartLevelIndex, cashIncome_StartLevelIndex;
    public string processDuration_OldSaveKey = "", cashIncome_OldSaveKey = "";
}

public sealed class MachineSaveDataMigrationModuleConfig
{
    public MachineOldSaveDataConfig oldSaveData = new();
}

/// <summary>Reads machines as older versions saved them. One machine may have a record from each of two versions.</summary>
public sealed class MachineSaveDataMigrationModule
{
    private const string LastType = "Brackwen.MachineFeatureV2.MachineDataCSO", OldestType = "Brackwen.MachineFeature_Old.MachineData";

    private MachineOldSaveDataConfig _config = null!;
    private MachineUpgradeModule _upgradeModule = null!;
    private MachineUnlockModule _unlockModule = null!;
    private MachineProductionModule _productionModule = null!;

    /// <summary>The later version knew the levels already.</summary>
    private bool _hasLevels;

    public void Initialize(
        MachineUpgradeModule upgradeModule, MachineUnlockModule unlockModule, MachineProductionModule productionModule,
        MachineSaveDataMigrationModuleConfig config) =>
        (_upgradeModule, _unlockModule, _productionModule, _config, _hasLevels) = (upgradeModule, unlockModule, productionModule, config.oldSaveData, false);

    /// <returns>False if the record is one of today.</returns>
    public bool TryLoadOldSave(string oldContentType, PersistentData oldSave) => oldContentType switch
    {
        LastType => TryLoadLevels(oldSave),
        OldestType => LoadOldest(oldSave),
        _ => false,
    };

    private bool TryLoadLevels(PersistentData oldSave)
    {
        if (oldSave.Get<PersistentData?>(_upgradeModule.Key) is not { } levels || !levels.Get("Migrated", false)) return false;
        if (levels.Get<PersistentData?>("SubDataPersistents") is { } moved) _upgradeModule.LoadPersistentData(moved);
        return _hasLevels = true;
    }

    private bool LoadOldest(PersistentData oldSave)
    {
        PersistentData unlocked = new(), produced = new();
        unlocked.Set("IsUnlocked", oldSave.Get("isUnlocked", false));
        unlocked.Set("HighestPrestigeUnlocked", (double)oldSave.Get("HighestPrestigeUnlocked", 0));
        _unlockModule.LoadPersistentData(unlocked);
        produced.Set("PushedCount", oldSave.Get("pushedCount", 0d));
        produced.Set("PoppedCount", oldSave.Get("poppedCount", 0d));
        _productionModule.LoadPersistentData(produced);
        if (_hasLevels) return true;
        LoadLevel(_upgradeModule.CashIncomeUpgradable, _config.cashIncome_OldSaveKey, _config.cashIncome_StartLevelIndex);
        LoadLevel(_upgradeModule.ProcessDurationUpgradable, _config.processDuration_OldSaveKey, _config.processDuration_StartLevelIndex);
        return true;

        void LoadLevel(MachineUpgradableObject upgradable, string key, int start)
        {
            if (oldSave.Get<PersistentData?>(key) is { } old) upgradable.TrySetLevelIndex(old.Get("CurrentLevel", 0) - start);
        }
    }
}
