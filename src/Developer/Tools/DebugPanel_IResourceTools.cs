using Engine;
using GameFrameworkV1;
using Varrow.Idle;

/// <summary>Sets how much there is of a currency or a material of the workshop, in the world where the player is.</summary>
public sealed class DebugPanel_IResourceTools : SceneComponent
{
    [Needed] public DebugPanel_DropdownHelperTool dropdown = null!;

    private World? _currentWorld;

    public IResource? GetResource() => dropdown.GetSelectedObject<IResource>();

    public void SetResourceAmount(double amount)
    {
        using ResourceContextual.AllScope scope = new(nameof(DebugPanel_IResourceTools), null);
        GetResource()?.SetAmount(amount);
    }

    public void ShiftResourceAmount(double amount, bool add = true)
    {
        if (GetResource() is { } resource) SetResourceAmount(resource.Amount.Value + (add ? amount : -amount));
    }

    /// <summary>Gives the workshop ten times as much of each material as it has room for.</summary>
    public void FullAll()
    {
        if (World.Shown?.ConstructionManager?.ResourceModule is not { } materials) return;
        foreach (ResourceType type in ResourceTypeUtils.AllTypes) materials.SetResourceAmount(type, 10 * materials.GetResourceCapacity(type));
    }

    protected override void OnUpdate()
    {
        World? world = World.Shown;
        if (world == null || world == _currentWorld) return;
        _currentWorld = world;
        dropdown.SetData(
            world.GameDomain.GetAllAssetContents().OfType<IResource>()
                .Where(resource => resource is ICurrency or IConstructionResource && (resource as AssetContent)?.WorldIfAny is var home
                    && (home == null || home == world)),
            static resource => resource.ResourceVisual?.DisplayName.Value ?? $"{resource}");
    }
}
