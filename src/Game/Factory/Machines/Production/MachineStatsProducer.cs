using Brackwen.PackageFeature;
using Brackwen.StatisticsFeature;
using KZRA.Core.CallbackLists;

namespace Brackwen.MachineFeatureV2;

/// <summary>A machine as statistics see it.</summary>
public sealed class MachineStatsProducer : IProducer
{
    private IMachineData_2025? _machine;

    public MachineStatsProducer() => ProductionStat = new(this);

    public CallbackList<IProducer> OnProductionChanged { get; set; } = new();

    public ProductionStat ProductionStat { get; }
    public double OutputCountMultiplier => _machine?.ProductionModule.OutputsPerProcess ?? 1;
    public PackageMapping? ProductionPackageMapping => _machine?.ProductionModule.ProductionPackageMapping;
    public string DisplayName => _machine?.InfoModule.DevName is { Length: > 0 } name ? name : "UNKNOWN_MACHINE";

    public double SelfProduction => _machine?.ParametersModule.ProcessDuration.Value is { } duration and > 0
        ? MachineQueryModule.ComputeProductionFormula(
            1 / duration, _machine.ProductionModule.OutputsPerProcess, _machine.ParametersModule.ProcessThreadsCount.Value)
        : 0;

    public double SelfValueMult => _machine?.UnlockModule.IsUnlocked.Value == true ? _machine.ParametersModule.LogValueCalculator.Calculate(1) : 1;

    public void Setup(IMachineData_2025 machine)
    {
        _machine = machine;
        machine.ParametersModule.ProcessDuration.OnValueChanged += Tell;
        machine.ParametersModule.ProcessThreadsCount.OnValueChanged += Tell;
        machine.ParametersModule.LogValueCalculator.OnCalculatorChanged += Tell;
        machine.UnlockModule.IsUnlocked.OnValueChanged += Tell;
        Tell();
    }

    public void Teardown()
    {
        if (_machine == null) return;
        _machine.ParametersModule.ProcessDuration.OnValueChanged -= Tell;
        _machine.ParametersModule.ProcessThreadsCount.OnValueChanged -= Tell;
        _machine.ParametersModule.LogValueCalculator.OnCalculatorChanged -= Tell;
        _machine.UnlockModule.IsUnlocked.OnValueChanged -= Tell;
    }

    private void Tell() => OnProductionChanged.Invoke(this);
}
