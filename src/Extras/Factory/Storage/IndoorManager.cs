using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>The hall of a factory: what acts on all its machines, and what leaves it as bundles.</summary>
[BeginsAfter(typeof(MachineSystem))]
public sealed class IndoorManager : AssetContent
{
    /// <summary>The machines that pack goods. Orders are served from them first.</summary>
    public MachineGroupData? bundleMachineGroup;

    public IndoorParameters? parameters;

    private const string UnsoldBundlesKey = "unsoldBundles";

    private readonly List<IPackage2> _unsoldBundles = [];

    public IndoorParameters? Parameters => parameters;

    /// <summary>Bundles that are on a truck, but not paid yet.</summary>
    public IReadOnlyList<IPackage2> UnsoldBundles => _unsoldBundles;

    public void AddUnsoldBundle(BundlePackage2 bundle) => _unsoldBundles.Add(bundle);

    public void RemoveUnsoldBundle(BundlePackage2 bundle) => _unsoldBundles.Remove(bundle);

    public IEnumerable<IStorage2> GetIStoragesInSellingSequence() =>
        (bundleMachineGroup?.Machines ?? []).SelectMany(static machine => machine?.ProductionModule.AllStorages ?? []);

    public IEnumerable<IPackage2> GetPackagesInSellingSequence() =>
        GetIStoragesInSellingSequence().SelectMany(static storage => storage.Packages).Concat(_unsoldBundles);

    protected override void DoReset()
    {
        base.DoReset();
        foreach (IPackage2 bundle in _unsoldBundles) bundle.DestroyPackage();
        _unsoldBundles.Clear();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        parameters?.Prefix("Indoor", propertyOnly: false);
    }

    /// <summary>A truck that was loaded when the game closed is gone: what it had waits behind the machines again.</summary>
    protected override void DoResume()
    {
        base.DoResume();
        parameters?.Activate(true);
        EndWith(() => parameters?.Activate(false));
        if (bundleMachineGroup?.Machines.FirstOrDefault()?.ProductionModule.OutputStorage is not { } storage || _unsoldBundles.Count == 0) return;
        storage.AddPackages(_unsoldBundles);
        _unsoldBundles.Clear();
    }

    protected override void DoSave(PersistentData data) =>
        PersistentDataHelper.SaveList2(data, UnsoldBundlesKey, _unsoldBundles.Cast<IDataPersistent2>());

    protected override void DoLoad(PersistentData data) => PackageFactory.LoadPackages(Context, data, UnsoldBundlesKey, _unsoldBundles);
}

public static class WorldIndoors
{
    extension(World world)
    {
        public IndoorManager? IndoorManager => world.Part<IndoorManager>();
    }
}
