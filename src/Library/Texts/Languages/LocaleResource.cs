using System.Globalization;
using Engine;

namespace Varrow;

/// <summary>
/// A language that the game speaks. Its name is what the language calls itself. Most of what it says stands with the features, in
/// their <see cref="FeatureTexts"/>.
/// </summary>
public sealed class LocaleResource : AuthoredAsset
{
    public LanguageCode language;
    public Sprite? icon;

    /// <summary>Between ones and tenths.</summary>
    public string decimalMark = ".";

    [Body] public LocaleTexts texts = new();

    /// <summary>For what is no text.</summary>
    [Body] public List<LocaleEntry> others = [];

    private Dictionary<string, LocaleEntry>? _entries;
    private int _countWithFeatures;

    /// <summary>How the language writes numbers.</summary>
    public IFormatProvider Numbers => field ??= new NumberFormatInfo { NumberDecimalSeparator = decimalMark, PercentDecimalSeparator = decimalMark };

    public IReadOnlyCollection<string> Keys => Entries.Keys;

    /// <summary>The letters that fonts need, in order.</summary>
    public IEnumerable<char> UniqueChars => Entries.Values.SelectMany(entry => entry.ValueText).Distinct().Order();

    private Dictionary<string, LocaleEntry> Entries
    {
        get
        {
            if (_entries != null && _countWithFeatures == FeatureTexts.CountWithFeatures) return _entries;
            _entries = Gather();
            _countWithFeatures = FeatureTexts.CountWithFeatures;
            return _entries;
        }
    }

    public LocaleEntry? Get(string key) => Entries.GetValueOrDefault(key);

    private Dictionary<string, LocaleEntry> Gather()
    {
        Dictionary<string, LocaleEntry> entries = [];
        foreach (TextsIn said in FeatureTexts.Known.SelectMany(static feature => feature.languages).Where(said => said.language == language))
            foreach (LocaleEntry entry in said.texts.Entries) entries[entry.Key] = entry;
        foreach (LocaleEntry entry in texts.Entries.Concat(others)) entries[entry.Key] = entry;
        return entries;
    }
}
