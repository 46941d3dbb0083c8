/*
 * Shows the asset library as a whole and one group of it entry by entry. Both views read loaded
 * states straight from the entries and listen to each entry's OnLoaded to refresh what they show.
 * The first view takes the current AssetManager when it starts; the second keeps an index into its
 * group, which the step methods move and which Preview and the single-entry commands go by.
 */
using Engine;
using KZRA.Core.MVC;

namespace Qxv.AssetManager;

/// <summary>How much of the present library is loaded, and its groups.</summary>
public sealed class AssetManagerView : View<AssetManager>
{
    /// <summary>
    /// Sorted anew at each read, and the counts below go through it too.
    /// </summary>
    public IReadOnlyList<AssetGroup> Groups => Data is { } library ? [.. library.Groups.OrderBy(static group => group.Name)] : [];

    public int LoadedGroups => Groups.Count(static group => group.Loaded);
    public int TotalEntries => Entries.Count();
    public int LoadedEntries => Entries.Count(static entry => entry.Loaded);

    private IEnumerable<AssetEntry> Entries => Groups.SelectMany(static group => group.entries);

    protected override void Follow(AssetManager data)
    {
        foreach (AssetEntry entry in Entries) Listen(entry.OnLoaded, TriggerChanged_Dynamic);
    }

    protected override void OnStarted() => Setup(AssetManager.Instance);
}

/// <summary>A group of the library, and one of its assets after the other.</summary>
public sealed class AssetGroupView : View<AssetGroup>
{
    /// <summary>Shown for what is no picture, and for what is not loaded.</summary>
    public Sprite? funnyFace, sadFace;

    private int _index;

    public string DisplayName => Data?.Name ?? "";
    public int TotalEntries => Data?.entries.Count ?? 0;
    public int LoadedEntries => Data?.entries.Count(static entry => entry.Loaded) ?? 0;

    public AssetEntry? Current => TotalEntries > 0 ? Data!.entries[_index] : null;
    public string AssetType => Current?.RuntimeAsset?.GetType().Name ?? "-";
    /// <summary>
    /// An empty group has no current entry and gets sadFace as well; funnyFace is left for an asset
    /// that is present but yields no Sprite.
    /// </summary>
    public Sprite? Preview => Current?.RuntimeAsset is null ? sadFace : Current.GetRuntimeAsset<Sprite>() ?? funnyFace;

    public void Load() => Data?.Load(null);

    public void Release() => Data?.Release();

    public void LoadEntry() => Current?.Load();

    public void ReleaseEntry() => Current?.Release();

    public void NextEntry() => Step(1);

    public void PreviousEntry() => Step(-1);

    protected override void Follow(AssetGroup data)
    {
        // An index kept from a longer group could lie beyond the end of this one.
        _index = 0;
        foreach (AssetEntry entry in data.entries) Listen(entry.OnLoaded, TriggerChanged_Dynamic);
    }

    private void Step(int by)
    {
        if (TotalEntries == 0) return;
        // Adding TotalEntries keeps the left side of % from being negative: with 4 entries, a step
        // back from 0 gives (0 - 1 + 4) % 4 = 3, and a step on from 3 gives 8 % 4 = 0.
        _index = (_index + by + TotalEntries) % TotalEntries;
        TriggerChanged_Dynamic();
    }
}
