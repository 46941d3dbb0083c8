using Brackwen.TransportFeature;
using GameFrameworkV1;
using OstrelExtra.Idle;
using Varrow.Idle;

namespace SupervisorV2;

/// <summary>
/// Makes vehicles faster and larger, and keeps them awake once the manager is good enough for the factory. Their group reads all
/// of it here.
/// </summary>
public sealed class SupervisorBehavior_VehicleEffect() : SupervisorBehavior_Automatic("AutoMoveToggle", isAbleAtFirst: true),
    ISupervisorBehavior_Main, ISupervisorBehavior_WithEffectUnits, ISupervisorBehavior_WithParameters, ISupervisorBehavior_DisplayOnWorldSpace
{
    /// <summary>The vehicles serve the workshop.</summary>
    public bool isForConstruction;

    /// <summary>The player can tell them to wait.</summary>
    public bool isForLogTruck;

    public CalculatorConfig_Common speedMultFormula = new(), capacityCalculator = new();

    /// <summary>The manager's level from which they drive by themselves, for each factory level. The last one holds from there on.</summary>
    public List<double> autoMovePrestigeRequires = [];

    public SupervisorEffectDetailUnitConfig speedMultEffectDisplayConfig = new(), capacityEffectDisplayConfig = new();
    public Transport2Group? transportGroup;

    private SupervisorEffectDetailUnit[] _effectUnits = [];

    public IParameter CapacityParam { get; private set; } = null!;

    public IParameter MaxCapacityParam { get; private set; } = null!;

    public IParameter SpeedMultParam { get; private set; } = null!;

    /// <summary>Takes the place of <see cref="autoMovePrestigeRequires"/>, for players who try another pace.</summary>
    public StepNumber? OverrideAutoMovePrestigeRequire { get; set; }

    public int AutoMoveRequireLevel
    {
        get
        {
            int index = World.PrestigeIndex;
            if (OverrideAutoMovePrestigeRequire != null) return (int)OverrideAutoMovePrestigeRequire.GetValue(index, 0);
            return autoMovePrestigeRequires.Count == 0 ? 0 : (int)autoMovePrestigeRequires[Math.Clamp(index, 0, autoMovePrestigeRequires.Count - 1)];
        }
    }

    public override bool HasToggleFeature => isForLogTruck;

    public bool IsForConstruction => isForConstruction;

    public bool IsForLogTruck => isForLogTruck;

    public Transport2Group? TransportGroup => transportGroup;

    public IBool? CanAutoMove => IsAutomatic;

    public IBool HasAutoMoveAbility => IsAble;

    public IBool AutoMoveToggle => Toggle;

    public IEnumerable<SupervisorEffectDetailUnit> EffectDetailUnits => _effectUnits;

    public IEnumerable<IParameter> Parameters => [CapacityParam, MaxCapacityParam, SpeedMultParam];

    protected override int RequiredLevel => AutoMoveRequireLevel;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _effectUnits = [MakeUnit(capacityCalculator, capacityEffectDisplayConfig), MakeUnit(speedMultFormula, speedMultEffectDisplayConfig)];
        INumber highestLevel = new CombinedNumber(CombinedNumber.CombineMode.Sum, [Growth.Levelable.MaxLevelIndex, ConstantNumber.Get(1)]);
        CapacityParam = Param("Capacity ", _effectUnits[0].CurrentValue);
        MaxCapacityParam = Param("MaxCapacity ", new CalculatedNumber(highestLevel, capacityCalculator.CreateCalculator()!));
        SpeedMultParam = Param("SpeedMult ", _effectUnits[1].CurrentValue);
    }
}
