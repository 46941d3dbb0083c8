using Brackwen.MachineFeature_Old;
using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Engine;

namespace Brackwen.OrderFeature;

/// <summary>Customers must want whatever a line of machines makes.</summary>
public sealed class ProductsCanBeOrdered : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<PackageMapping?> ordered = [.. content.Things.Select(static thing => thing.Thing).OfType<Order2GeneratorSupport_ProductConfig>()
            .Where(static config => !config.IsTemplate).Select(static config => config.packageMapping)];
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not MachineDataCSO { IsTemplate: false } machine || !machine.infoModuleConfig.filterType.Contains(MachineFilterType.Process)) continue;
            if (machine.productionModuleConfig.outputPackageMapping is { } product && !ordered.Contains(product))
                content.Complain(thing, $"nobody orders {product.Name}: it needs an Order2GeneratorSupport_ProductConfig");
        }
    }
}
