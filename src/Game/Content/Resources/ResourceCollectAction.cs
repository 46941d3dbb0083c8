using Varrow.Idle;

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
