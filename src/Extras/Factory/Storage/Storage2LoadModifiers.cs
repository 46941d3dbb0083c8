/*
 * Converts packages to other products right after a storage has loaded them. The base class asks
 * its subclass for the storages when it wakes up, and has DoModifyOnPackagesLoaded called for each
 * one that reports a load. One subclass gives a storage's whole content a set product; the other
 * replaces only what no machine in the world makes. Both change packages through Convert.
 */
using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.StorageFeature;

/// <summary>Makes other products of what was saved in storages, when the game no longer has or wants the old ones.</summary>
public abstract class Storage2LoadModifier : AssetContentSaveless
{
    public bool defaultEnabled;

    private readonly List<IStorage2SaveLoad> _relatedStorages = [];
    /// <summary>
    /// Read only in DoWakeUp, so a change while awake waits for the next waking.
    /// </summary>
    private bool? _overrideEnabled;

    /// <summary>Switches it on or off from the next start on. Null for what the author chose.</summary>
    public void SetOverrideEnabled(bool? enabled) => _overrideEnabled = enabled;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        // An override wins over defaultEnabled, even if it is false. When switched off, no storage
        // is listened to.
        if (!(_overrideEnabled ?? defaultEnabled)) return;
        _relatedStorages.AddRange(DoGetRelatedStorages());
        foreach (IStorage2SaveLoad storage in _relatedStorages) Listen(storage.OnPackagesLoaded, DoModifyOnPackagesLoaded);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        // Without this, the next waking would add the same storages again and listen to them
        // twice.
        _relatedStorages.Clear();
    }

    protected abstract IEnumerable<IStorage2SaveLoad> DoGetRelatedStorages();

    protected abstract void DoModifyOnPackagesLoaded(IStorage2SaveLoad storage);

    protected static void Convert(IPackage2 package, PackageMapping product)
    {
        // Packages that already are this product are left untouched.
        if (!product.IsPackageOfThisMapping(package)) package.ConvertPackageMapping(product);
    }
}

/// <summary>Everything in a storage becomes one product.</summary>
public sealed class Storage2LoadModifier_ConvertAllPackages : Storage2LoadModifier
{
    public List<ChangePair> pairs = [];

    /// <summary>
    /// A storage named by several pairs is listed once, so that one load does not convert its
    /// packages twice.
    /// </summary>
    protected override IEnumerable<IStorage2SaveLoad> DoGetRelatedStorages() => pairs.Select(static pair => pair.storage).Distinct();

    protected override void DoModifyOnPackagesLoaded(IStorage2SaveLoad storage)
    {
        // The last pair for a storage wins: with pairs to X and then to Y, its packages become Y.
        if (pairs.FindLast(pair => ReferenceEquals(pair.storage, storage)) is not { } pair) return;
        foreach (IPackage2 package in storage.Packages) Convert(package, pair.packageMapping);
    }

    public sealed class ChangePair
    {
        [Needed] public Storage2 storage = null!;
        [Needed] public PackageMapping packageMapping = null!;
    }
}

/// <summary>What no machine makes any more becomes something else.</summary>
public sealed class Storage2LoadModifier_FallbackProducedPackages : Storage2LoadModifier
{
    public List<Storage2> storages = [];
    public List<FallbackEntry> fallbackEntries = [];

    /// <summary>For products that no entry names. Without it, they stay.</summary>
    public PackageMapping? fallbackDefault;

    /// <summary>
    /// Holds access keys, to be compared with the PackageMappingAccessKey of each loaded package.
    /// </summary>
    private readonly HashSet<string> _produced = [];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        // Gathered anew at each waking, so that products of an earlier run do not linger. Machines
        // without a product add nothing.
        _produced.Clear();
        foreach (IMachineData_2025 machine in World.ContentReferencing.MachineSystem.AllMachines)
            if (machine.ProductionModule.ProductionPackageMapping is { } product) _produced.Add(product.AccessKey);
        if (_produced.Count == 0) Log.Error($"{this} sees no machine in its world, so all packages stay what they are.", this);
    }

    protected override IEnumerable<IStorage2SaveLoad> DoGetRelatedStorages() => storages;

    protected override void DoModifyOnPackagesLoaded(IStorage2SaveLoad storage)
    {
        // With an empty set every package would look unmade and could be converted, so loaded
        // goods are left alone.
        if (_produced.Count == 0) return;
        foreach (IPackage2 package in storage.Packages)
        {
            if (_produced.Contains(package.PackageMappingAccessKey)) continue;
            // The last matching entry wins over earlier ones, and fallbackDefault steps in only if
            // none matches. With entries P to Q and P to R, a P that no machine makes becomes R.
            PackageMapping? fallback =
                fallbackEntries.FindLast(entry => entry.existingPackageMapping.IsPackageOfThisMapping(package))?.fallbackPackageMapping;
            if ((fallback ?? fallbackDefault) is { } product) Convert(package, product);
        }
    }

    public sealed class FallbackEntry
    {
        [Needed] public PackageMapping existingPackageMapping = null!;
        [Needed] public PackageMapping fallbackPackageMapping = null!;
    }
}
