/*
 * Sets off, one by one, the events that a gate would otherwise see only after real play. Goods,
 * houses and prizes are broadcast as universal actions built on the spot, while nails and chests
 * go through the world's own stock and the chest asset.
 */
using Brackwen.PackageFeature;
using Engine;
using Varrow.Idle;

/// <summary>Brings through the gate what otherwise takes a factory, a workshop and a season.</summary>
public sealed class GateBench : SceneComponent
{
    [Needed] public World world = null!;
    [Needed] public ChestCSO chest = null!;

    /// <param name="goods">Such as <c>beam oak</c>.</param>
    public void BringGoods(string goods)
    {
        string[] parts = goods.Split(' ');
        // Both words are needed: "beam oak" makes a package of "beam" from the tree found under
        // "oak", and a single word throws at parts[1].
        PackageCreationParams made = new(parts[0], world.Compositions.TreeSystem.FindTreeByMappingName(parts[1]));
        UniversalActionManager.BroadcastUniversal(ProducePackageAction.GetReusable(world, PackageFactory.Create<Package2>(world.Context, made), 1));
    }

    public void BringNails() => world.ConstructionManager!.ResourceModule!.ChangeResourceAmount(ResourceType.Nail, 1, null, allowOverCapacity: true);

    public void BringChest()
    {
        // Added first, so that the opening has a chest to use up.
        chest.AddChest(1);
        chest.OpenChest(out _);
    }

    public void BringHouse(bool isUrgent)
    {
        ConstructionOrder order = new(world.ConstructionManager!, world.ConstructionManager!.Blueprints.FirstBlueprint!);
        // Done before the broadcast, so that listeners already meet the order as a flash one.
        if (isUrgent) order.MakeFlash(null);
        UniversalActionManager.BroadcastUniversal(new ClaimWorkshopOrderAction(order, world));
    }

    public void BringPrize(bool isPaid) => UniversalActionManager.BroadcastUniversal(new ClaimNewpassRewardAction(NewpassType.Normal, isPaid));
}
