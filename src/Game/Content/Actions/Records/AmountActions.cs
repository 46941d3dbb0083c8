using BrackwenTreeSystem;
using Varrow.Idle;

/// <summary>Something in a world that counts for as much as its amount.</summary>
public abstract class AmountAction : WorldAction, IValueAction
{
    public double Amount { get; private set; }

    double IValueAction.ActionValue => Amount;

    protected static T Get<T>(World world, double amount) where T : AmountAction, new()
    {
        T action = Get<T>(world);
        action.Amount = amount;
        return action;
    }
}

/// <summary>Logs have come into a storage.</summary>
public sealed class TransportLogAction : AmountAction
{
    public static TransportLogAction GetReusable(World world, double amount) => Get<TransportLogAction>(world, amount);
}

public sealed class OpenSpecialDeliveryBoxAction : AmountAction
{
    public static OpenSpecialDeliveryBoxAction GetReusable(World world, double amount) => Get<OpenSpecialDeliveryBoxAction>(world, amount);
}

/// <summary>The amount is negative if the workshop has used something up, and what was asked for, also if there was no room.</summary>
public sealed class ResourceCollectAction : AmountAction, IResourceAction
{
    public ResourceType ResourceType { get; private set; }

    public static ResourceCollectAction GetReusable(World world, ResourceType type, double amount)
    {
        ResourceCollectAction action = Get<ResourceCollectAction>(world, amount);
        action.ResourceType = type;
        return action;
    }
}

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

/// <summary>The player has the tree already and gets something else for the cards.</summary>
public sealed class ConvertTreeCardAction : AmountAction, ITreeKindAction
{
    public TreeKind? Tree { get; private set; }

    public static ConvertTreeCardAction GetReusable(World world, TreeKind tree, double amount)
    {
        ConvertTreeCardAction action = Get<ConvertTreeCardAction>(world, amount);
        action.Tree = tree;
        return action;
    }
}
