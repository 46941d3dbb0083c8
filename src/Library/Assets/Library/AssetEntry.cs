using System.Diagnostics;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace Qxv.AssetManager;

/// <summary>One asset of the library: a picture, a sheet, a font, a material, a template.</summary>
public sealed class AssetEntry
{
    [Authored] private string _id = "";

    /// <summary>The asset, if it is there all the time.</summary>
    public EngineObject? source;

    /// <summary>The asset, if it comes and goes with its group.</summary>
    public DeferredAsset<EngineObject> reference = new();

    /// <summary>The asset has come, or gone.</summary>
    public CallbackList<AssetEntry> OnLoaded { get; set; } = new();

    /// <summary>Its name in the library: what others ask for.</summary>
    public string ID => _id;

    public AssetAddress Address => new(_id, Addressable ? reference.Address : $"{source}");

    /// <summary>Whether it comes and goes with its group.</summary>
    public bool Addressable => reference.HasAddress;

    public bool Loaded => RuntimeAsset.Exists();

    /// <summary>Null unless it is loaded.</summary>
    public EngineObject? RuntimeAsset => (Addressable ? reference.Asset : source).OrNull();

    /// <summary>In milliseconds.</summary>
    public double LatestAddressablesLoadDuration { get; private set; }

    /// <summary>The asset as what is asked for, or that component of a template; null if it is neither.</summary>
    public T? GetRuntimeAsset<T>() where T : class => ObjectUtils.GetAs<T>(RuntimeAsset);

    /// <summary>What can't be loaded is named in the log; a later call tries again.</summary>
    public void Load()
    {
        if (Loaded) return;
        if (!Addressable)
        {
            Logger.Error<AssetEntry>("Asset \"{0}\" is not addressable", _id);
            return;
        }
        long start = Stopwatch.GetTimestamp();
        reference.Load();
        LatestAddressablesLoadDuration = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (Loaded) OnLoaded.Invoke(this);
    }

    public void Release()
    {
        bool wasLoaded = Loaded;
        if (Addressable) reference.Release();
        else Logger.Error<AssetEntry>("Asset \"{0}\" is not addressable", _id);
        if (wasLoaded && !Loaded) OnLoaded.Invoke(this);
    }
}

/// <summary>What an asset is called in the library, and where it comes from.</summary>
public sealed record AssetAddress(string ID, string Path)
{
    public override string ToString() => $"{ID} ({Path})";
}
