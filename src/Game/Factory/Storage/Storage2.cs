using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Brackwen.StorageFeature;

/// <summary>Holds packages within a volume and a count, in the order of its sorter, and saves them with itself.</summary>
public sealed class Storage2 : AssetContent, IStorage2SaveLoad
{
    /// <summary>Says what may go in. Without it, all may that there is room for.</summary>
    public AssetStorage2TransactionSolver? transactionSolver;

    /// <summary>The largest volume. Without it there is no limit; neither is there one without the next.</summary>
    public ValueCSO? volumeCapacity;

    public ValueCSO? countCapacity;

    /// <summary>Publishes how many packages there are and what they are worth.</summary>
    public StorageParameters? parameters;

    public Storage2PackageSorter? sorter;

    public Storage2VisualConfig? visualConfig;

    /// <summary>For a storage of a machine line: the purposes that it serves.</summary>
    public List<Storage2Set> sets = [];

    /// <summary>What is brought here is gone.</summary>
    public bool isDisposeStorage;

    private const string PackagesKey = "packages";
    private const int UnlimitedCount = int.MaxValue - 1;

    private readonly List<IPackage2> _packages = [];
    private double _countCapacity = UnlimitedCount;

    public CallbackList<IStorage2> OnPackagesChanged { get; set; } = new();

    public CallbackList<IStorage2, IReadOnlyList<IPackage2>> OnPackagesAdded { get; set; } = new();

    public CallbackList<IStorage2> OnCapacityChanged { get; set; } = new();

    public CallbackList<IStorage2SaveLoad> OnPackagesLoaded { get; set; } = new();

    public IReadOnlyList<IPackage2> Packages => _packages;

    [field: Reset] public double FilledVolume { get; private set; }

    public double MaxVolume { get; private set; } = double.MaxValue;

    public int FilledCount => _packages.Count;

    public int MaxCount => (int)_countCapacity;

    public StorageParameters? Parameters => parameters;

    public Storage2VisualConfig? VisualConfig => visualConfig;

    public IStorage2TransactionSolver TransactionSolver =>
        transactionSolver ?? (IStorage2TransactionSolver)RuntimeStorage2TransactionSolverDefault.Instance;

    public void AddPackages(IReadOnlyList<IPackage2> packages)
    {
        if (isDisposeStorage) return;
        _packages.AddRange(packages);
        Refresh();
        OnPackagesAdded.Invoke(this, packages);
    }

    public void RemovePackages(IReadOnlyList<IPackage2> packages)
    {
        if (ReferenceEquals(packages, _packages)) _packages.Clear();
        else for (int i = 0; i < packages.Count; i++) _packages.Remove(packages[i]);
        Refresh();
    }

    public void ReplacePackages(IReadOnlyList<IPackage2> packages)
    {
        for (int i = _packages.Count - 1; i >= 0; i--)
        {
            IPackage2 package = _packages[i];
            if (packages.Contains(package)) continue;
            _packages.RemoveAt(i);
            package.DestroyPackage();
        }
        foreach (IPackage2 package in packages)
            if (!_packages.Contains(package)) _packages.Add(package);
        Refresh();
    }

    public void ClearAndDestroyPackages()
    {
        DestroyAll();
        Refresh();
    }

    protected override void DoReset()
    {
        base.DoReset();
        DestroyAll();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        RefreshCapacity();
    }

    protected override void DoSave(PersistentData data) => PackageFactory.SavePackages(data, PackagesKey, _packages);

    protected override void DoLoad(PersistentData data)
    {
        DestroyAll();
        PackageFactory.LoadPackages(Context, data, PackagesKey, _packages);
        OnPackagesLoaded.Invoke(this);
        Arrange();
    }

    protected override void DoResume()
    {
        base.DoResume();
        RefreshCapacity();
        Arrange();
        Publish();
        Listen(volumeCapacity, RefreshCapacity);
        Listen(countCapacity, RefreshCapacity);
    }

    private void RefreshCapacity()
    {
        double volume = volumeCapacity?.NumberValue ?? double.MaxValue;
        double count = countCapacity != null ? Math.Clamp(countCapacity.NumberValue, -int.MaxValue, UnlimitedCount) : UnlimitedCount;
        if (volume == MaxVolume && count == _countCapacity) return;
        (MaxVolume, _countCapacity) = (volume, count);
        OnCapacityChanged.Invoke(this);
    }

    private void DestroyAll()
    {
        foreach (IPackage2 package in _packages) package.DestroyPackage();
        _packages.Clear();
    }

    private void Refresh()
    {
        Arrange();
        Publish();
        OnPackagesChanged.Invoke(this);
    }

    private void Arrange()
    {
        sorter?.Sort(_packages);
        float volume = 0;
        foreach (IPackage2 package in _packages) volume += package.VolumeCost;
        FilledVolume = volume;
    }

    private void Publish()
    {
        if (parameters == null) return;
        double sum = 0;
        foreach (IPackage2 package in _packages) sum += package.BaseValue;
        parameters.Count.Value = _packages.Count;
        parameters.AverageLogValue.Value = _packages.Count == 0 ? 0 : sum / _packages.Count;
    }
}

public sealed class Storage2Pointer : AssetContentSaveless, IStorage2Pointer
{
    public Storage2? defaultStorage;

    [Reset] private IStorage2? _storage;

    public CallbackList<IStorage2Pointer> OnStorageChanged { get; set; } = new();

    public IStorage2? Storage => _storage ?? defaultStorage;

    public void SetStorage(IStorage2? storage)
    {
        if (storage == _storage) return;
        _storage = storage;
        OnStorageChanged.Invoke(this);
    }
}

/// <summary>Storages that serve one purpose.</summary>
public sealed class Storage2Set : AssetContentSaveless
{
    /// <summary>Besides those of machine lines that name it.</summary>
    public List<Storage2> storages = [];

    public IReadOnlyList<IStorage2> Storages { get; private set; } = [];

    /// <summary>How many packages all of them can hold.</summary>
    public long GetTotalCountCapacity()
    {
        long total = 0;
        foreach (IStorage2 storage in Storages) total += storage.MaxCount;
        return total;
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        Storages = [.. storages, .. this.FindMachineLines().SelectMany(static line => line.storages).Where(storage => storage.sets.Contains(this))];
    }
}

/// <summary>Lets the factory know what the logs before its machines are worth.</summary>
public sealed class Storage2ParametersWorker : AssetContentSaveless
{
    /// <summary>Besides those of machine lines.</summary>
    public List<Storage2> storages = [];

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (StorageParameters stock in FindStocks()) World.Parameters.AverageStorageLogValue.Add(stock.AverageLogValue);
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (StorageParameters stock in FindStocks()) World.Parameters.AverageStorageLogValue.Remove(stock.AverageLogValue);
    }

    private IEnumerable<StorageParameters> FindStocks() =>
        storages.Concat(this.FindMachineLines().SelectMany(static line => line.storages)).Select(static storage => storage.Parameters)
            .OfType<StorageParameters>();
}
