using Engine;
using KZRA.Core.CallbackLists;

namespace Qxv.AssetManager;

/// <summary>
/// The library: gives the pictures, sheets, fonts and templates that the game swaps an id each, and loads them in groups.
/// </summary>
public sealed partial class AssetManager : AuthoredAsset
{
    public List<AssetGroup> groups = [];

    /// <summary>What is loaded together under one tag.</summary>
    public List<LoadGroup> loadGroups = [];

    /// <summary>Ids that mean another asset in each world.</summary>
    public List<AssetVariant> variants = [];

    private readonly Dictionary<string, AssetEntry> _entries = [];
    private readonly List<AssetOverrider> _overriders = [];

    /// <summary>Tells the new index. All selectors look their asset up again by then.</summary>
    public CallbackList<AssetManager, int> OnVariantChanged { get; set; } = new();

    /// <summary>Null until a scene names its library.</summary>
    [field: RunState] public static AssetManager? Instance { get; private set; }

    public IReadOnlyList<AssetGroup> Groups => groups;

    /// <summary>The place of the present world; -1 until the library is in use.</summary>
    public int VariantIndex { get; private set; } = -1;

    public void InitializeAsInstance()
    {
        Instance = this;
        Initialize();
    }

    /// <summary>Null for an id that the library does not have.</summary>
    public AssetEntry? Find(string id)
    {
        foreach (AssetOverrider overrider in _overriders)
            if (overrider.GetOverride(id, out string? newId)) id = newId;
        return _entries.GetValueOrDefault(id);
    }

    public void ApplyVariants(int variantIndex)
    {
        foreach (AssetVariant variant in variants)
        {
            if (Find(variant.Get(variantIndex)) is { } entry) _entries[variant.ID] = entry;
            else Logger.Error<AssetManager>("Entry id " + variant.Get(variantIndex) + " not found");
        }
        VariantIndex = variantIndex;
        AssetSelectorStatics.InvalidateAll();
        OnVariantChanged.Invoke(this, variantIndex);
    }

    /// <summary>Puts it behind those that are registered: they ask before it.</summary>
    public void RegisterOverrider(AssetOverrider overrider)
    {
        _overriders.Remove(overrider);
        _overriders.Add(overrider);
        ApplyVariants(VariantIndex);
    }

    public void UnregisterOverrider(AssetOverrider overrider)
    {
        if (_overriders.Remove(overrider)) ApplyVariants(VariantIndex);
    }

    /// <param name="tag">One of <see cref="Tags"/>.</param>
    /// <param name="onComplete">Called in any case. What could not be loaded is named in the log, and tried again at the next call.</param>
    public void Load(string tag, Action? onComplete)
    {
        if (FindLoadGroup(tag) is { } group) group.Load(onComplete);
        else onComplete?.Invoke();
    }

    public void Release(string tag) => FindLoadGroup(tag)?.Release();

    /// <summary>Nothing of it has to be loaded first.</summary>
    public bool IsLoaded(string tag) => FindLoadGroup(tag) is not { } group || group.groups.TrueForAll(static assets => assets.Loaded);

    private void Initialize()
    {
        Logger.Log<AssetManager>("Initialize AssetManager");
        _entries.Clear();
        foreach (AssetGroup group in groups)
            foreach (AssetEntry entry in group.entries)
                _entries.Add(entry.ID, entry);
        ApplyVariants(0);
    }

    private LoadGroup? FindLoadGroup(string tag)
    {
        LoadGroup? found = loadGroups.Find(group => group.tag == tag);
        if (found == null) Logger.Error<AssetManager>("There is no load group \"{0}\"", tag);
        return found;
    }
}
