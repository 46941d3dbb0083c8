using Engine;
using SmartSpawner;
using Varrow;

namespace OstrelExtra.Debugging;

/// <summary>Lies over the whole game and shows developers all that is marked for them. They find it by typing.</summary>
public sealed class DebugAutoListMono : ADataProvider
{
    [Needed] public ASmartListSpawner groupSpawner = null!;

    /// <summary>Where templates with a <see cref="DebugPage"/> lie.</summary>
    public string pages = "";

    /// <summary>The scene that opens below the list.</summary>
    public string scene = "";

    private const string AheadKey = "developers_clock_ahead";

    /// <summary>The open groups, when nothing is searched.</summary>
    private readonly HashSet<string> _open = [];

    private string[] _words = [];

    public bool IsOpen(DebugGroup group) => _words.Length > 0 || _open.Contains(group.Label);

    public IEnumerable<DebugItem> ItemsOf(DebugGroup group) => IsOpen(group) ? group.Find(_words) : [];

    public void Toggle(DebugGroup group)
    {
        if (!_open.Remove(group.Label)) _open.Add(group.Label);
    }

    /// <summary>Leaves what fits to all the words.</summary>
    public void Search(string words)
    {
        _words = words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Show();
    }

    /// <summary>Finds anew what there is.</summary>
    public void Refresh()
    {
        DebugAutoList.Collect(pages);
        Show();
    }

    protected override void OnStarted()
    {
        DebugAutoList.DebugWorking = true;
        Object.KeepAcrossScenes();
        if (WallClock.Source != null) WallClock.UtcNow = WallClock.UtcNow.AddSeconds(Preferences.GetFloat(AheadKey));
        // Whoever works on the game has read the terms.
        Terms.Settle();
        Scenes.Load(scene);
        Refresh();
    }

    /// <summary>The next start goes on at the time that the progress belongs to.</summary>
    protected override void OnPaused()
    {
        if (WallClock.Source != null) Preferences.SetFloat(AheadKey, (float)(WallClock.UtcNow - DateTime.UtcNow).TotalSeconds);
    }

    private void Show() => groupSpawner.Spawn(DebugAutoList.Groups.Where(group => group.Find(_words).Any()).OrderBy(static group => group.Order));
}
