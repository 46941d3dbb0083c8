using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Hands features their assets by id, whether these are there already or have to be loaded first.</summary>
public sealed class AssetSupplySystem : AuthoredAsset
{
    public List<SupplyBundle> directBundles = [];

    /// <summary>Bundles that are loaded when the system starts.</summary>
    public List<DeferredAsset<SupplyBundle>> addressablesBundles = [];

    private readonly List<SupplyBundle> _allBundles = [];
    private readonly Dictionary<string, SupplyEntry> _entries = [];

    public bool IsInitialized { get; private set; }

    public IReadOnlyList<SupplyBundle> AllBundles => _allBundles;

    /// <summary>Gets to know all entries, once. After that the bundles still have to be activated.</summary>
    public void Initialize()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        Log.Info("[AssetSupply] Initializing");
        _allBundles.AddRange(directBundles);
        // The loader names what is missing; the others still serve.
        _allBundles.AddRange(addressablesBundles.Select(static address => address.Load()).OfType<SupplyBundle>());
        foreach (SupplyBundle bundle in _allBundles)
            foreach (SupplyEntry entry in bundle.GetAllEntries())
                if (!_entries.TryAdd(entry.ID, entry))
                    Log.Error($"[AssetSupply] Several entries are called \"{entry.ID}\"; the first one holds", bundle);
        Log.Info("[AssetSupply] Initialized");
    }

    /// <summary>Starts it, and waits until what loads with the bundles is there.</summary>
    public async Task Prepare()
    {
        Initialize();
        foreach (SupplyBundle bundle in _allBundles)
            if (!bundle.IsActivated) bundle.Activate();
        await MainThread.Until(() => _allBundles.TrueForAll(bundle => bundle.IsAllPreloadEntriesLoaded));
    }

    /// <param name="id">Or the address of an asset that stands in no bundle, such as <c>@pictures/emblems#emblem-1</c>.</param>
    /// <exception cref="InvalidOperationException">The system has not started yet.</exception>
    /// <exception cref="KeyNotFoundException">No bundle has such an entry.</exception>
    public SupplyEntry GetEntry(string id)
    {
        if (!IsInitialized) throw new InvalidOperationException($"{this} not initialized. Can not get entry");
        if (_entries.TryGetValue(id, out SupplyEntry? entry)) return entry;
        return id.StartsWith('@') ? _entries[id] = SupplyEntry.At(id) : throw new KeyNotFoundException($"No supply bundle has an entry \"{id}\".");
    }
}
