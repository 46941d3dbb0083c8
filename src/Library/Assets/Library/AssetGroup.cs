using Engine;

namespace Qxv.AssetManager;

/// <summary>Assets that are loaded and let go together.</summary>
public sealed class AssetGroup : AuthoredAsset
{
    // A group that is there already answers as late as one that has to be fetched quickly.
    private const float AnswerDelay = 1;

    public List<AssetEntry> entries = [];

    public bool Loaded => entries.TrueForAll(entry => entry.Loaded);

    /// <param name="onComplete">Called with or without success: what failed stays away until the next call.</param>
    public void Load(Action<AssetGroup>? onComplete)
    {
        Logger.Log<AssetGroup>("Load: " + Name);
        if (Loaded)
        {
            AnswerLater(onComplete).Forget();
            return;
        }
        foreach (AssetEntry entry in entries) entry.Load();
        List<AssetEntry> fetched = entries.FindAll(entry => entry.Addressable);
        double time = fetched.Sum(entry => entry.LatestAddressablesLoadDuration);
        Logger.Log<AssetGroup>("Loaded: {0} (Total async {1:0.#}ms / {2} = {3:0.#}ms)", Name, time, fetched.Count,
            time / Math.Max(1, fetched.Count));
        onComplete?.Invoke(this);
    }

    public void Release()
    {
        Logger.Log<AssetGroup>("Release: " + Name);
        foreach (AssetEntry entry in entries)
            if (entry.Addressable) entry.Release();
    }

    private async Task AnswerLater(Action<AssetGroup>? onComplete)
    {
        await MainThread.Seconds(AnswerDelay);
        onComplete?.Invoke(this);
    }
}
