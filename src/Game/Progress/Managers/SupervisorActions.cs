using Varrow.Idle;

public abstract class SupervisorCardAction : AmountAction, ISupervisorAction
{
    public Supervisor? Supervisor { get; private set; }

    protected static T Get<T>(World world, Supervisor supervisor, double amount) where T : SupervisorCardAction, new()
    {
        T action = Get<T>(world, amount);
        action.Supervisor = supervisor;
        return action;
    }
}

public sealed class CollectSupervisorCardAction : SupervisorCardAction
{
    public static CollectSupervisorCardAction GetReusable(World world, Supervisor supervisor, double amount) =>
        Get<CollectSupervisorCardAction>(world, supervisor, amount);
}

/// <summary>The player has the manager already and gets something else for the cards.</summary>
public sealed class ConvertSupervisorCardAction : SupervisorCardAction
{
    public static ConvertSupervisorCardAction GetReusable(World world, Supervisor supervisor, double amount) =>
        Get<ConvertSupervisorCardAction>(world, supervisor, amount);
}

/// <summary>A manager keeps one record of it.</summary>
public sealed class ManagerUpgradeAction(Supervisor supervisor, World world) : IContextAction, ISupervisorAction
{
    public Supervisor Supervisor => supervisor;

    public IReadOnlyList<object> Context { get; } = [supervisor, world];
}
