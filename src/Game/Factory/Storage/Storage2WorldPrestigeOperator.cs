using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Brackwen.TransportFeature;
using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.StorageFeature;

/// <summary>A new factory begins with empty storages and a first stock, so that its first machines wait for nobody.</summary>
public sealed class Storage2WorldPrestigeOperator : AssetContent
{
    /// <summary>How many packages a storage gets if its entry says nothing else.</summary>
    public const int RefillCount = 4;

    /// <summary>Besides those of machine lines.</summary>
    public List<Storage2> storagesNeedReset = [];
    public List<RefillEntry> refillEntries = [];

    [Saved("Stocked")] private bool _isStocked;

    /// <summary>What vehicles carry has the old factory's worth, too.</summary>
    private IEnumerable<Storage2> All =>
        [.. storagesNeedReset, .. this.FindMachineLines().SelectMany(static line => line.storages),
            .. this.FindBeside<Transporter2>().Select(static vehicle => vehicle.storage)];

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(World.OnPrestiged, Renew);
    }

    /// <summary>Fills the storages for the very first factory, too.</summary>
    protected override void DoResume()
    {
        base.DoResume();
        if (!_isStocked) Refill();
    }

    private void Renew()
    {
        foreach (Storage2 storage in All) storage.ClearAndDestroyPackages();
        Refill();
    }

    private void Refill()
    {
        _isStocked = true;
        foreach (RefillEntry entry in refillEntries)
            for (int i = 0; i < entry.amount; i++)
            {
                Package2 package = PackageFactory.Create<Package2>(Context, new(entry.packageTypeId, entry.treeKind));
                package.BaseValue = World.GetBaseLogValue();
                entry.storage.AddPackage(package);
            }
    }

    public sealed class RefillEntry
    {
        [Needed] public Storage2 storage = null!;
        public TreeKind? treeKind;

        /// <summary>The key of the product.</summary>
        public string packageTypeId = "";

        public int amount = RefillCount;
    }
}
