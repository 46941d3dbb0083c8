using Engine;
using OstrelExtra;

namespace KZRA.Supports.AssetSupply;

/// <summary>One asset under an id: loaded with its bundle, or when it is first asked for.</summary>
public sealed class SupplyEntry
{
    [Authored] private string _id = "";

    /// <summary>Loaded with the bundle; otherwise when it is first asked for, until the next change of worlds.</summary>
    [Authored] private bool _loadOnActivate = true;

    /// <summary>The asset, if it is there all the time.</summary>
    public EngineObject? directReference;

    /// <summary>The asset, if it is a sound.</summary>
    public SoundClip? sound;

    /// <summary>The asset, if it has to be loaded.</summary>
    public DeferredAsset<EngineObject> addressablesReference = new();

    private readonly List<Action> _waiting = [];
    private EngineObject? _asset;

    // The load that still counts: what an older one brings is not wanted any more.
    private object? _load;

    /// <summary>The name by which others ask for the asset.</summary>
    public string ID => _id;

    public bool LoadOnActivate => _loadOnActivate;

    /// <summary>Before this is true, the entry gives nothing.</summary>
    public bool IsActivated { get; private set; }

    public bool IsLoading => _load != null;

    public bool IsLoaded => _asset.Exists();

    /// <summary>Another one after every load and unload: what was kept from before is outdated.</summary>
    public int LoadIdentity { get; private set; }

    /// <summary>What stands in no bundle is loaded when it is first asked for.</summary>
    /// <param name="address">Such as <c>@pictures/emblems#emblem-1</c>.</param>
    public static SupplyEntry At(string address)
    {
        string[] parts = address[1..].Split('#');
        return new() { _id = address, _loadOnActivate = false, addressablesReference = new(parts[0], parts.ElementAtOrDefault(1)), IsActivated = true };
    }

    public void Activate()
    {
        IsActivated = true;
        if (LoadOnActivate) Load();
    }

    public void Deactivate()
    {
        Unload();
        IsActivated = false;
    }

    public void Load()
    {
        if (!IsLoaded && !IsLoading) LoadAsync(_load = new()).Forget();
    }

    /// <summary>Lets go of the asset. Whoever waits for it gets nothing.</summary>
    public void Unload()
    {
        addressablesReference.Release();
        Finish(null);
    }

    /// <summary>The asset as what is asked for, or that component of a template; null if it is neither or not loaded.</summary>
    public T? Supply<T>() where T : class
    {
        if (!IsActivated) Log.Error(_id + " is not activated. Can not supply");
        else if (!IsLoaded) Log.Error(_id + " is not loaded. Supply may not be accurate");
        return IsActivated ? ObjectUtils.GetAs<T>(_asset) : null;
    }

    /// <summary>Gives the asset when it is there, which can be at once; nothing, if it can't be loaded.</summary>
    public void SupplyAsync<T>(Action<T?> receive) where T : class
    {
        if (IsActivated && !IsLoaded)
        {
            _waiting.Add(() => receive(ObjectUtils.GetAs<T>(_asset)));
            Load();
        }
        else
        {
            receive(Supply<T>());
        }
    }

    private async Task LoadAsync(object load)
    {
        EngineObject? asset;
        AssetSupplySystemStatics.LoadingCounter_Fast++;
        try
        {
            if (addressablesReference.HasAddress && AssetSupplySystemSettings.LoadAddressablesDelay > 0)
                await MainThread.RealSeconds(AssetSupplySystemSettings.LoadAddressablesDelay / 1000.0);
            if (load != _load) return;
            asset = addressablesReference.HasAddress ? addressablesReference.Load() : directReference ?? sound;
        }
        finally
        {
            AssetSupplySystemStatics.LoadingCounter_Fast--;
        }
        Finish(asset);
    }

    private void Finish(EngineObject? asset)
    {
        (_asset, _load) = (asset, null);
        LoadIdentity++;
        List<Action> waiting = Lend<List<Action>>.Take();
        waiting.AddRange(_waiting);
        _waiting.Clear();
        // What fails with one of them is nothing to the others.
        foreach (Action give in waiting) Guard.Call(give, static give => give(), ID);
        Lend<List<Action>>.Return(waiting);
    }
}
