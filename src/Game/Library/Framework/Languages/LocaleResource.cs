using Engine;

namespace Varrow;

/// <summary>Everything that the game says in one language. Its name is what the language calls itself.</summary>
public sealed class LocaleResource : AuthoredAsset
{
    public LanguageCode language;
    public Sprite? icon;

    [Body] public LocaleTexts texts = new();

    /// <summary>For what is no text.</summary>
    [Body] public List<LocaleEntry> others = [];

    private Dictionary<string, LocaleEntry>? _entries;

    public IReadOnlyCollection<string> Keys => Entries.Keys;

    /// <summary>The letters that fonts need, in order.</summary>
    public IEnumerable<char> UniqueChars => texts.Entries.SelectMany(entry => entry.ValueText).Distinct().Order();

    private Dictionary<string, LocaleEntry> Entries => _entries ??= texts.Entries.Concat(others).ToDictionary(entry => entry.Key);

    public LocaleEntry? Get(string key) => Entries.GetValueOrDefault(key);
}
