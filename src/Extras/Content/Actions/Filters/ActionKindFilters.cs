using Brackwen.PackageFeature;
using BrackwenTreeSystem;

namespace OstrelExtra.Composition;

/// <summary>Accepts actions about certain resources of the workshop.</summary>
public sealed class ResourceTypeFilterCSO : ActionKindFilterCSO<IResourceAction, ResourceType>
{
    protected override ResourceType KindOf(IResourceAction action) => action.ResourceType;
}

/// <summary>Accepts actions about managers of certain rarities.</summary>
public sealed class SupervisorCardRarityFilterCSO : ActionKindFilterCSO<ISupervisorAction, CardRarity?>
{
    protected override CardRarity? KindOf(ISupervisorAction action) => action.Supervisor?.MetaModule.CardType;
}

/// <summary>Accepts actions about managers of certain parts of the business.</summary>
public sealed class SupervisorTypeCardFilterCSO : ActionKindFilterCSO<ISupervisorAction, SupervisorType?>
{
    protected override SupervisorType? KindOf(ISupervisorAction action) => action.Supervisor?.MetaModule.SupervisorType;
}

/// <summary>Accepts the opening of certain chests.</summary>
public sealed class OpenChestTypeFilterCSO : ActionKindFilterCSO<OpenChestAction, ChestType>
{
    protected override ChestType KindOf(OpenChestAction action) => action.Type;
}

/// <summary>Accepts actions about certain products.</summary>
public sealed class PackageMappingFilterCSO : ActionKindFilterCSO<IPackageAction, PackageMapping?>
{
    protected override PackageMapping? KindOf(IPackageAction action) => action.Package?.GetMapping();
}

/// <summary>Accepts actions about products of certain tree kinds.</summary>
public sealed class TreeKindPackageFilterCSO : ActionKindFilterCSO<IPackageAction, TreeKind?>
{
    protected override TreeKind? KindOf(IPackageAction action) => action.Package?.TreeKind;
}

/// <summary>Accepts actions about products of certain trees, whatever their kind.</summary>
public sealed class TreeTypePackageFilterCSO : ActionKindFilterCSO<IPackageAction, TreeType?>
{
    protected override TreeType? KindOf(IPackageAction action) => action.Package?.TreeKind?.Type;
}

/// <summary>Accepts orders of the workshop that had to be done fast.</summary>
public sealed class WorkshopOrderExpressFilterCSO : ActionFilterCSO
{
    protected override bool SelfAcceptAction(IAction action) => action is ClaimWorkshopOrderAction { Order.IsFlash: true };
}

/// <summary>Accepts rewards of certain season passes.</summary>
public sealed class NewpassTypeFilterCSO : ActionFilterCSO
{
    public List<NewpassType> passTypes = [];

    /// <summary>True for the rewards that the player has to pay for, false for the free ones.</summary>
    public bool isPremium;

    protected override bool SelfAcceptAction(IAction action) =>
        action is ClaimNewpassRewardAction claim && claim.IsPremium == isPremium && passTypes.Contains(claim.Type);
}

/// <summary>Accepts a certain milestone of live events.</summary>
public sealed class EventMilestoneReachedActionFilterCSO : ActionFilterCSO
{
    /// <summary>Any, if left out.</summary>
    public List<WorldGameEvent> gameEvents = [];
    public int milestoneReached;

    protected override bool SelfAcceptAction(IAction action) => action is EventMilestoneReachedAction reached
        && reached.ReachedMilestoneIndex == milestoneReached
        && (gameEvents.Count == 0 || gameEvents.Contains(reached.GameEvent));
}
