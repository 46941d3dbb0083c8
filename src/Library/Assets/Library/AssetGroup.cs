using Engine;

namespace Qxv.AssetManager;

/// <summary>Assets that are loaded and let go together.</summary>
public sealed class AssetGroup : AuthoredAsset
{
    // A group that is there already answers as late as one that has to be fetched quickly.
    private const float AnswerDelay = 1;

    public List<AssetEntry> entries = [];

    private Action<AssetGroup>? _onComplete;
    private int _missing;

    public bool Loaded => entries.TrueForAll(entry => entry.Loaded);

    public bool Loading => _missing > 0;

    /// <param name="onComplete">Called with or without success: what failed stays away until the next call.</param>
    public void Load(Action<AssetGroup>? onComplete)
    {
        Logger.Log<AssetGroup>("Load: " + Name);
        if (Loaded)
        {
            AnswerLater(onComplete).Forget();
            return;
        }
        _onComplete += onComplete;
        if (Loading) return;
        List<AssetEntry> missing = entries.FindAll(entry => !entry.Loaded);
        _missing = missing.Count;
        foreach (AssetEntry entry in missing) entry.Load(CountFinished);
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

    private void CountFinished()
    {
        if (--_missing > 0) return;
        List<AssetEntry> fetched = entries.FindAll(entry => entry.Addressable);
        double time = fetched.Sum(entry => entry.LatestAddressablesLoadDuration);
        Logger.Log<AssetGroup>("Loaded: {0} (Total async {1:0.#}ms / {2} = {3:0.#}ms)", Name, time, fetched.Count,
            time / Math.Max(1, fetched.Count));
        Action<AssetGroup>? onComplete = _onComplete;
        _onComplete = null;
        onComplete?.Invoke(this);
    }
}
