/*
 * Replaces authored configs of a machine with ones built from key and text pairs.
 * AddOverrideInputItems only collects the pairs; Initialize reads them against the given machine
 * and its asset, and must run before the getters have anything to return. JSON texts are laid over
 * the authored config, and numbers choose an option from the asset. The results lie in _values,
 * where GetOverrideConfig looks by type and ShowsDisplayNumber by key; both return the caller's
 * default if nothing fits.
 */
using System.Globalization;
using System.Text.Json;
using Brackwen.MachineFeatureV2.Upgradable.CashIncome;
using Brackwen.MachineFeatureV2.Upgradable.ProcessDuration;
using Brackwen.PackageFeature;
using Engine;
using Upgradable_v2;

namespace Brackwen.MachineFeatureV2;

/// <summary>Authored: other rules for machines, from which a test chooses by their index.</summary>
public sealed class MachineOverrideAsset : AuthoredAsset
{
    /// <summary>
    /// Tests name options by their place in these lists, so inserting or reordering changes what an
    /// index means.
    /// </summary>
    public List<MachineDisplayModuleConfig> displayOptions = [];
    public List<MachineParametersModuleConfig> configOptions = [];
    public List<ProductionOverrideOption> productionOverrideOptions = [];

    /// <summary>What the machine makes; all else about its work stays.</summary>
    public sealed class ProductionOverrideOption
    {
        public PackageMapping? inputPackage, outputPackage;
        public int outputsPerProcess = 1, cashGivingsPerProcess = 1;
    }
}

public sealed class MachineOverrideModuleConfig
{
    public MachineOverrideAsset? overrideOuputAsset;
}

/// <summary>What a test wants of a machine.</summary>
/// <param name="Key">One of <see cref="MachineOverrideModule.AllOverrideItemKeys"/>; others are ignored.</param>
/// <param name="InputValue">A text in JSON, a number, or the index of an authored option.</param>
public sealed record OverrideInputItem(string Key, string InputValue);

/// <summary>Gives a machine other rules than its authored ones. Whatever it was told takes effect when the machine is next set up.</summary>
public sealed class MachineOverrideModule
{
    public const string ProcessDurationUpgradeConfigKey = "process_duration_upgrade_json", IncomeUpgradeConfigKey = "income_upgrade_json",
        UnlockConfigKey = "unlock_json", ProductionModuleConfig_Key = "ProductionModuleConfig", ParametersModuleConfig_Key = "ParametersModuleConfig",
        DisplayModuleConfig_Key = "DisplayModuleConfig", DisplayModuleConfig_DisplayNumber_Key = "DisplayModuleConfig_DisplayNumber";

    /// <summary>
    /// Kept after Initialize, which reads the whole list again each time; later items are added
    /// behind the earlier ones.
    /// </summary>
    private readonly List<OverrideInputItem> _inputItems = [];

    /// <summary>What holds now, by the keys.</summary>
    private readonly Dictionary<string, object> _values = [];
    /// <summary>
    /// Without an asset, the three keys that choose an option have no effect.
    /// </summary>
    private MachineOverrideAsset? _asset;
    private MachineDataCSO _machine = null!;

    public static IReadOnlyList<string> AllOverrideItemKeys { get; } = [ProcessDurationUpgradeConfigKey, IncomeUpgradeConfigKey, UnlockConfigKey,
        ProductionModuleConfig_Key, ParametersModuleConfig_Key, DisplayModuleConfig_Key, DisplayModuleConfig_DisplayNumber_Key];

    public void AddOverrideInputItems(IEnumerable<OverrideInputItem> inputItems) => _inputItems.AddRange(inputItems);

    /// <summary>The last word on each key counts. If that can't be used, the authored rules hold.</summary>
    public void Initialize(MachineOverrideModuleConfig config, MachineDataCSO machine)
    {
        (_asset, _machine) = (config.overrideOuputAsset, machine);
        // Values built from the former machine's configs must not reach this one.
        _values.Clear();
        foreach (OverrideInputItem item in _inputItems)
        {
            // Removed before reading, so that an unusable later item also cancels a good earlier
            // one with the same key.
            _values.Remove(item.Key);
            if (Read(item) is { } value) _values[item.Key] = value;
        }
    }

    /// <summary>
    /// Searches by type and takes subclasses too, so no two keys may store values that fit the same
    /// T.
    /// </summary>
    public T GetOverrideConfig<T>(T defaultValue) where T : class => _values.Values.OfType<T>().FirstOrDefault() ?? defaultValue;

    /// <summary>
    /// The cast holds because Read stores nothing but a bool under this key.
    /// </summary>
    public bool ShowsDisplayNumber(bool defaultValue) =>
        _values.TryGetValue(DisplayModuleConfig_DisplayNumber_Key, out object? shows) ? (bool)shows : defaultValue;

    /// <summary>
    /// Null means no override: for an unknown key, an empty JSON text, an index outside the list or
    /// a text that can't be parsed. Exceptions of other kinds than the three caught here leave
    /// Initialize.
    /// </summary>
    private object? Read(OverrideInputItem item)
    {
        try
        {
            return item.Key switch
            {
                ProcessDurationUpgradeConfigKey => Change(_machine.upgradeModule.upgradableConfig_ProcessDuration, item.InputValue),
                IncomeUpgradeConfigKey => Change(_machine.upgradeModule.upgradableConfig_CashIncome, item.InputValue),
                UnlockConfigKey => Change(_machine.unlockModuleConfig, item.InputValue),
                ProductionModuleConfig_Key => Choose(_asset?.productionOverrideOptions, item.InputValue) is { } option
                    ? _machine.productionModuleConfig.CreateOverride(
                        option.inputPackage, option.outputPackage, option.outputsPerProcess, option.cashGivingsPerProcess)
                    : null,
                ParametersModuleConfig_Key => Choose(_asset?.configOptions, item.InputValue),
                DisplayModuleConfig_Key => Choose(_asset?.displayOptions, item.InputValue),
                DisplayModuleConfig_DisplayNumber_Key => double.Parse(item.InputValue, CultureInfo.InvariantCulture) > 0,
                _ => null,
            };
        }
        catch (Exception exception) when (exception is JsonException or FormatException or OverflowException)
        {
            Logger.Error<MachineOverrideModule>("Failed to parse {0}: {1}", item.Key, exception.Message);
            return null;
        }
    }

    /// <summary>
    /// With three options, "2" gives the last, while "3" and "-1" give null without an error; "x"
    /// throws and is logged by Read. If options is null, the index isn't even parsed.
    /// </summary>
    private static T? Choose<T>(List<T>? options, string index) where T : class =>
        options?.ElementAtOrDefault(int.Parse(index, CultureInfo.InvariantCulture));

    private static MachineUpgradableConfig_ProcessDuration? Change(MachineUpgradableConfig_ProcessDuration authored, string json)
    {
        // An empty text is no valid JSON and would throw, so it is sorted out first and nothing is
        // logged.
        if (json.Length == 0 || MachineJson.Read<MachineProcessDurationUpgradeJson>(json) is not { } change) return null;
        // The JSON can't name a supervisor, so the first authored one is used for all new evolves.
        // If there is none, they require nobody.
        Supervisor? manager = authored.EvolveConfigs.SelectMany(static evolve => evolve.supervisorRequirements).FirstOrDefault()?.supervisor;
        // The currency also comes from the authored config; without one, a cost formula in the
        // JSON is ignored.
        AssetResource_Abstract? currency = authored.CostFormulas.FirstOrDefault()?.resource;
        // Each part falls back by itself: {"maxLevelIndex": 20} changes that number alone. A cost
        // formula replaces all authored ones, and an evolves list replaces the whole authored
        // list, even if it is empty.
        return new(authored, change.maxLevelIndex ?? authored.MaxLevelIndex, MachineJson.Formula(change.valueFormula) ?? authored.ValueFormula!,
            currency != null && MachineJson.Formula(change.costForumla) is { } price ? [CommonUpgradableCostFormulaConfig.Create(currency, price)]
                : authored.CostFormulas,
            change.evolves?.Select(evolve => evolve.Create(manager)) ?? authored.EvolveConfigs);
    }

    /// <summary>
    /// The value formula is all that can change, so a text without one gives null rather than a
    /// copy.
    /// </summary>
    private static MachineUpgradableConfig_CashIncome? Change(MachineUpgradableConfig_CashIncome authored, string json) =>
        json.Length > 0 && MachineJson.Formula(MachineJson.Read<MachineIncomeUpgradeJson>(json)?.valueFormula) is { } value
            ? new(authored, value, authored.CostFormulas, authored.LevelRangeBonuses)
            : null;

    /// <summary>
    /// Builds a new config, to leave the authored one unchanged. A field added to
    /// MachineUnlockModuleConfig must be copied here too, or it is lost in the override. 0 counts
    /// as a given value.
    /// </summary>
    private static MachineUnlockModuleConfig? Change(MachineUnlockModuleConfig authored, string json) =>
        json.Length > 0 && MachineJson.Read<MachineUnlockJson>(json)?.minPrestigeIndexRequired is { } factory
            ? new()
            {
                preUnlocked = authored.preUnlocked,
                unlockCondition = authored.unlockCondition,
                spendablesConsumer = authored.spendablesConsumer,
                minPrestigeIndexRequired = factory,
            }
            : null;
}
