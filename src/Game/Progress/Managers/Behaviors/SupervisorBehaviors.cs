using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.MVCxSpawner;
using Varrow;
using Varrow.Idle;

namespace SupervisorV2;

/// <summary>What a manager does for the game. The interfaces below say what it offers to others.</summary>
public interface ISupervisorBehavior : IDataWithPresenter;

/// <summary>What the manager is there for.</summary>
public interface ISupervisorBehavior_Main;

public interface ISupervisorBehavior_WithEffectUnits
{
    IEnumerable<SupervisorEffectDetailUnit> EffectDetailUnits { get; }
}

public interface ISupervisorBehavior_WithParameters
{
    IEnumerable<IParameter> Parameters { get; }
}

/// <summary>Marks behaviours that are shown in the world, where the manager stands.</summary>
public interface ISupervisorBehavior_DisplayOnWorldSpace;

public interface ISupervisorBehavior_WithNotification
{
    /// <summary>The player can do something here.</summary>
    IBool Notification { get; }
}

/// <summary>Knows what the player must do to get the manager.</summary>
public interface ISupervisorBehavior_ManuallyAvailableConditionStringCreator
{
    IString CreateConditionString();
}

/// <summary>Older versions saved what it knows with the manager.</summary>
public interface ISupervisorBehavior_MigrateFromV1ToV2
{
    void Migrate(PersistentData data);
}

public sealed class SupervisorBehaviorModuleConfig
{
    /// <summary>The first one that can answer a question does.</summary>
    public List<SupervisorBehavior> behaviors = [];
}

/// <summary>What the manager does. The behaviours live on their own; this only knows them.</summary>
public sealed class SupervisorBehaviorModule(Supervisor supervisor, SupervisorBehaviorModuleConfig config) : SupervisorDynamicModule(supervisor)
{
    private const string MigratedKey = "HasMigratedBehaviorV1ToV2";

    public IReadOnlyList<ISupervisorBehavior> Behaviors => config.behaviors;

    public override bool NeedSave => true;

    public ISupervisorBehavior_WithEffectUnits? GetBehavior_WithEffectUnits() =>
        Behaviors.OfType<ISupervisorBehavior_WithEffectUnits>().FirstOrDefault();

    public ISupervisorBehavior? GetMainDisplayBehavior() => Behaviors.FirstOrDefault(static behavior => behavior is ISupervisorBehavior_Main);

    public IEnumerable<ISupervisorBehavior> GetBehaviors_DisplayOnWorldSpace() =>
        Behaviors.Where(static behavior => behavior is ISupervisorBehavior_DisplayOnWorldSpace);

    public override void SavePersistentData(PersistentData data) => data.Set(MigratedKey, true);

    public override void LoadPersistentData(PersistentData data)
    {
        // An empty record is that of a new manager.
        if (data.Count == 0 || data.Get(MigratedKey, false)) return;
        foreach (ISupervisorBehavior_MigrateFromV1ToV2 behavior in Behaviors.OfType<ISupervisorBehavior_MigrateFromV1ToV2>())
            behavior.Migrate(data);
        data.Set(MigratedKey, true);
    }
}

/// <summary>
/// Makes its numbers of the manager's level when it wakes up, and gives them to the game while that runs.
/// </summary>
public abstract class SupervisorBehavior : AssetContent, ISupervisorBehavior
{
    /// <summary>The manager to whom the behaviour belongs.</summary>
    [Needed] public Supervisor supervisor = null!;

    public SupervisorBehaviorDisplayConfig? behaviorDisplayConfig;

    public Supervisor Supervisor => supervisor;

    public SupervisorBehaviorDisplayConfig? BehaviorDisplayConfig => behaviorDisplayConfig;

    protected SupervisorGrowthModule Growth => supervisor.GrowthModule;

    public IPresenter? GetPresenter()
    {
        if (behaviorDisplayConfig?.BehaviorPresenter is { } presenter) return presenter;
        Logger.Error<SupervisorBehavior>(this, "BAD SETUP, Require Presenter for {0}", GetType());
        return null;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        supervisor.TryInitializeModules();
    }

    /// <summary>A value now and one level later, written as the player reads it.</summary>
    protected SupervisorEffectDetailUnit MakeUnit(ICalculatorCreator calculator, SupervisorEffectDetailUnitConfig config)
    {
        (INumber current, INumber next) = MakeValues(calculator);
        return new(current, next, Growth.HasNextLevel, config);
    }

    /// <summary>What others reckon with, named after the manager.</summary>
    protected IParameter Param(string name, INumber number) => new BridgeParameter(name + supervisor.Name, number);

    protected (INumber Current, INumber Next) MakeValues(ICalculatorCreator calculator)
    {
        ICalculator byLevel = calculator.CreateCalculator(Context, null) ?? throw new InvalidOperationException($"{Name} lacks a calculator");
        return (new CalculatedNumber(Growth.ActualLevel, byLevel), new CalculatedNumber(Growth.NextLevel, byLevel));
    }
}
