using Engine;

namespace OstrelExtra.Debugging;

/// <summary>One thing in the developers' list.</summary>
public class DebugItem(string id)
{
    private static readonly string[] NoWords = [];

    public event Action<DebugItem>? OnItemChanged;

    public string ID => id;

    public string PrefKey => "DebugAutoList_Item_" + id;

    public int Order { get; init; }

    public string Label { get; init; } = "";

    /// <summary>What else it is found by.</summary>
    public virtual IEnumerable<string> Words => NoWords;

    /// <summary>What the developer has written beside it, also in earlier runs.</summary>
    public string? PrefValue
    {
        get => DebugAutoList.DebugWorking && Preferences.Has(PrefKey) ? Preferences.GetText(PrefKey) : null;
        set
        {
            if (!DebugAutoList.DebugWorking || value == PrefValue) return;
            Preferences.SetText(PrefKey, value ?? "");
            InvokeItemChanged();
        }
    }

    public void InvokeItemChanged() => OnItemChanged?.Invoke(this);
}

/// <summary>Items that belong together.</summary>
public sealed class DebugGroup(int index, string label, int order)
{
    /// <summary>In the order in which groups were first named.</summary>
    public int Index => index;

    public string Label => label;

    public int Order => order;

    public List<DebugItem> Items { get; } = [];

    /// <summary>The items that match all the words, in display order.</summary>
    public IEnumerable<DebugItem> Find(string[] words) => Items.Where(item => Fits(item, words)).OrderBy(static item => item.Order);

    private bool Fits(DebugItem item, string[] words) => Array.TrueForAll(words, word =>
        Has(label, word) || Has(item.Label, word) || item.Words.Any(text => Has(text, word)));

    private static bool Has(string text, string word) => text.Contains(word, StringComparison.OrdinalIgnoreCase);
}
