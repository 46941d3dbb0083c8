using Varrow.Idle;

/// <summary>A manager keeps one record of it.</summary>
public sealed class ManagerUpgradeAction(Supervisor supervisor, World world) : IContextAction, ISupervisorAction
{
    public Supervisor Supervisor => supervisor;

    public IReadOnlyList<object> Context { get; } = [supervisor, world];
}
