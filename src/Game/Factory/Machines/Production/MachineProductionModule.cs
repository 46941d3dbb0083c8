using Brackwen.PackageFeature;
using Brackwen.StatisticsFeature;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.MachineFeatureV2;

public sealed class MachineProductionModuleConfig
{
    /// <summary>Holds the packages that it works on.</summary>
    [Needed] public Storage2 machineStorage = null!;
    public PackageMapping? inputPackageMapping;
    public PackageMapping? outputPackageMapping;

    /// <summary>Works also while nobody sees the machine.</summary>
    public bool autoRun;

    /// <summary>Whether products are worth more than what they are made of.</summary>
    public bool affectPackageValue = true;
    public bool contributeToStatistics = true;
    public int outputsPerProcess = 1;

    /// <summary>How many of the products of one package are paid for.</summary>
    public int cashGivingsPerProcess = 1;
    public bool skipInputPackageValidation;

    public MachineProductionModuleConfig CreateOverride(
        PackageMapping? newInputMapping, PackageMapping? newOutputMapping, int newOutputsPerProcess, int newCashGivingsPerProcess) => new()
        {
            machineStorage = machineStorage,
            inputPackageMapping = newInputMapping,
            outputPackageMapping = newOutputMapping,
            autoRun = autoRun,
            affectPackageValue = affectPackageValue,
            contributeToStatistics = contributeToStatistics,
            outputsPerProcess = newOutputsPerProcess,
            cashGivingsPerProcess = newCashGivingsPerProcess,
            skipInputPackageValidation = skipInputPackageValidation,
        };
}

/// <summary>What a machine makes, and out of what.</summary>
public interface IMachineProductionModule
{
    IStorage2? InputStorage { get; }
    IStorage2? OutputStorage { get; }

    /// <summary>What lies in the machine.</summary>
    IStorage2 MachineStorage { get; }
    IEnumerable<IStorage2> AllStorages { get; }
    INumber ProcessDuration { get; }
    INumber ProcessThreadsCount { get; }
    MachineProcessCashGiver CashGiver { get; }
    PackageMapping? InputPackageMapping { get; }
    PackageMapping? ProductionPackageMapping { get; }
    MachineProcessRunner ProcessRunner { get; }
    ProductionStat ProductionStat { get; }

    /// <summary>How many packages the machine has taken in.</summary>
    INumber PushedCount { get; }

    /// <summary>How many packages the machine has finished.</summary>
    INumber PoppedCount { get; }
    bool AffectPackageValue { get; }
    bool ContributeToStatistics { get; }
    int OutputsPerProcess { get; }
    int CashGivingsPerProcess { get; }
    CallbackList<IMachineProductionModule, IPackage2> OnProduced { get; set; }
    CallbackList<IMachineProductionModule> OnProcessComplete { get; set; }
    CallbackList<IMachineProductionModule> OnInputOutputStoragesChanged { get; set; }
    void SetInputOutputStorages(IStorage2? input, IStorage2? output);
    void HandlePackageOutput(IPackage2 package);
    void HandleProcessComplete();
    void IncreasePopCount();
    void IncreasePushCount();
}

public sealed class MachineProductionModule : SavedRecord, IMachineProductionModule, IDataPersistent, IMachineModule
{
    [Saved("PushedCount")] private readonly BasicNumber _pushedCount = new();
    [Saved("PoppedCount")] private readonly BasicNumber _poppedCount = new();
    private readonly MachineStatsProducer _producer = new();
    private MachineProductionModuleConfig _config = null!;
    private IMachineData_2025 _machine = null!;
    private WorldStatistics _worldStatistics = null!;

    public MachineProductionModule()
    {
        ProcessRunner = new(this);
    }

    public CallbackList<IMachineProductionModule, IPackage2> OnProduced { get; set; } = new();
    public CallbackList<IMachineProductionModule> OnProcessComplete { get; set; } = new();
    public CallbackList<IMachineProductionModule> OnInputOutputStoragesChanged { get; set; } = new();

    public string Key => "MachineProductionModule";
    public IStorage2? InputStorage { get; private set; }
    public IStorage2? OutputStorage { get; private set; }
    public IStorage2 MachineStorage => _config.machineStorage;
    public IEnumerable<IStorage2> AllStorages => new[] { InputStorage, MachineStorage, OutputStorage }.OfType<IStorage2>();
    public INumber ProcessDuration => _machine.ParametersModule.ProcessDuration;
    public INumber ProcessThreadsCount => _machine.ParametersModule.ProcessThreadsCount;
    public MachineProcessCashGiver CashGiver { get; private set; } = null!;
    public PackageMapping? InputPackageMapping => _config.inputPackageMapping;
    public PackageMapping? ProductionPackageMapping => _config.outputPackageMapping;
    public MachineProcessRunner ProcessRunner { get; }
    public ProductionStat ProductionStat => _producer.ProductionStat;
    public INumber PushedCount => _pushedCount;
    public INumber PoppedCount => _poppedCount;
    public bool AffectPackageValue => _config.affectPackageValue;
    public bool ContributeToStatistics => _config.contributeToStatistics;
    public int OutputsPerProcess => _config.outputsPerProcess;
    public int CashGivingsPerProcess => _config.cashGivingsPerProcess;

    public void Initialize(
        MachineProductionModuleConfig config, IMachineData_2025 machine, WorldStatistics worldStatistics, ICurrency outputCurrency)
    {
        (_config, _machine, _worldStatistics) = (config, machine, worldStatistics);
        CashGiver = new(outputCurrency, CashGivingsPerProcess, machine.ParametersModule.ProcessGoldCalculator);
        _pushedCount.SetValue(0);
        _poppedCount.SetValue(0);
    }

    public void Setup()
    {
        ProcessRunner.Setup(_config.skipInputPackageValidation, AffectPackageValue ? _machine.ParametersModule.LogValueCalculator : null);
        _producer.Setup(_machine);
        if (_config.autoRun) ProcessRunner.StartRunning();
    }

    public void Teardown()
    {
        if (_config.autoRun) ProcessRunner.StopRunning();
        _producer.Teardown();
        ProcessRunner.TearDown();
        // The place gives them again.
        (InputStorage, OutputStorage) = (null, null);
    }

    /// <summary>Takes all goods away: a new factory begins without any.</summary>
    public void ClearBeforePrestige() => ProcessRunner.Clear(() =>
    {
        foreach (IStorage2 storage in AllStorages) storage.ClearAndDestroyPackages();
    });

    public void SetInputOutputStorages(IStorage2? input, IStorage2? output)
    {
        if (input == InputStorage && output == OutputStorage) return;
        (InputStorage, OutputStorage) = (input, output);
        OnInputOutputStoragesChanged.Invoke(this);
    }

    public void HandlePackageOutput(IPackage2 package)
    {
        if (ProductionPackageMapping?.Stat is { } stat) stat.ProducedCount.Value++;
        if (ContributeToStatistics) _worldStatistics.Count(WorldStatistic.PackagesProduced);
        _machine.ActionModule.SendProduceAction(package);
        OnProduced.Invoke(this, package);
    }

    public void HandleProcessComplete()
    {
        _machine.ActionModule.SendProcessAction();
        OnProcessComplete.Invoke(this);
    }

    public void IncreasePopCount() => _poppedCount.SetValue(_poppedCount.Value + 1);

    public void IncreasePushCount() => _pushedCount.SetValue(_pushedCount.Value + 1);
}
