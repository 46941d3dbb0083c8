/*
 * Accepts a package if it matches a product that the machines in the chosen lines make at present.
 * Refresh gathers those products into _products, and DoGetIsValid only searches that list.
 * DoResume fills it and ties Refresh to machine changes in each slot.
 */
using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;

namespace Brackwen.StorageFeature;

/// <summary>What the machines of some lines make.</summary>
public sealed class AssetPackage2Filter_MachineLineFilter : AssetPackage2Filter
{
    public List<MachineSlotLine> machineLines = [];

    private readonly List<PackageMapping> _products = [];

    public IReadOnlyList<MachineSlotLine> MachineLines => machineLines;

    private IEnumerable<IMachineSlotAssociationModule> Slots =>
        machineLines.SelectMany(static line => line.MachineSlots).Select(static slot => slot.AssociationModule);

    protected override bool DoGetIsValid(IPackage2 package)
    {
        foreach (PackageMapping product in _products)
            if (product.IsPackageOfThisMapping(package)) return true;
        // With no products gathered, every package is turned down.
        return false;
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (IMachineSlotAssociationModule slot in Slots) Listen(slot.OnMachineChanged, Refresh);
        // Fills the list at once, since the listeners only cover machine changes.
        Refresh();
    }

    private void Refresh()
    {
        _products.Clear();
        // OfType drops the nulls that come from slots without a machine and from machines without
        // a product.
        _products.AddRange(Slots.Select(static slot => slot.Machine?.ProductionModule.ProductionPackageMapping).OfType<PackageMapping>());
    }
}
