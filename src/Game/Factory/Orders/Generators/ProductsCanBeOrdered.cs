using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Engine;

namespace Brackwen.OrderFeature;

/// <summary>Customers must want whatever is sold from a line of machines.</summary>
public sealed class ProductsCanBeOrdered : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<PackageMapping?> ordered = [.. content.Things.Select(static thing => thing.Thing).OfType<Order2GeneratorSupport_ProductConfig>()
            .Where(static config => !config.IsTemplate).Select(static config => config.packageMapping)];
        HashSet<MachineSlot> selling = [.. content.Things.Select(static thing => thing.Thing).OfType<MachineSlotLine>()
            .Where(static line => line.soldBy.Count > 0).SelectMany(static line => line.machineSlots)];
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is MachineDataCSO { IsTemplate: false, productionModuleConfig.outputPackageMapping: { } product } machine
                && selling.Contains(machine.place) && !ordered.Contains(product))
                content.Complain(thing.AtUse, $"nobody orders {product.Name}: it needs an Order2GeneratorSupport_ProductConfig");
        }
    }
}
