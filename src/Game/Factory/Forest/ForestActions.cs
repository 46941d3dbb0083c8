/*
 * Gives chopping, planting and hiring an action type each, which its static method obtains for a
 * world by passing that type to the inherited Get.
 */
using Varrow.Idle;

// What happens in a world and needs no more words.

public sealed class ChopTreeAction : WorldAction
{
    public static ChopTreeAction GetReusable(World world) => Get<ChopTreeAction>(world);
}

public sealed class PlantTreeAction : WorldAction
{
    public static PlantTreeAction GetReusable(World world) => Get<PlantTreeAction>(world);
}

/// <summary>
/// Common base of both hires, so that code can match either by one type.
/// </summary>
public abstract class HireWorkerAction : WorldAction;

public sealed class HireChopperAction : HireWorkerAction
{
    public static HireChopperAction GetReusable_Chopper(World world) => Get<HireChopperAction>(world);
}

public sealed class HirePlanterAction : HireWorkerAction
{
    public static HirePlanterAction GetReusable_Planter(World world) => Get<HirePlanterAction>(world);
}
