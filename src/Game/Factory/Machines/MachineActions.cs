using Brackwen.MachineFeatureV2;
using Varrow.Idle;

/// <summary>Something about a machine, which keeps one record of each class.</summary>
public abstract class MachineAction(IMachineData_2025 machine, World world) : IContextAction, IMachineAction
{
    public IMachineData_2025 Machine => machine;

    public IReadOnlyList<object> Context { get; } = [machine, world];
}

public sealed class MachineUnlockAction(IMachineData_2025 machine, World world) : MachineAction(machine, world);

/// <summary>A machine's income has gained a level.</summary>
public sealed class MachineUpgradeAction(IMachineData_2025 machine, World world) : MachineAction(machine, world);

public sealed class MachineEvolveAction(IMachineData_2025 machine, World world) : MachineAction(machine, world);

/// <summary>A machine's level has reached the next bonus.</summary>
public sealed class MachineMicroBoostedAction(IMachineData_2025 machine, World world) : MachineAction(machine, world);

/// <summary>A machine is done with one piece of work.</summary>
public sealed class MachineProcessAction(IMachineData_2025 machine, World world) : MachineAction(machine, world);

/// <summary>A package has come out.</summary>
public sealed class MachineProduceAction(IMachineData_2025 machine, World world) : MachineAction(machine, world);
