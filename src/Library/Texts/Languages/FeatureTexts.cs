using Engine;

namespace Varrow;

/// <summary>What one feature says, in all languages. Its file stands in <see cref="Folder"/>, or it is part of the feature's own.</summary>
public sealed class FeatureTexts : AuthoredAsset
{
    public const string Folder = "texts";

    [RunState] private static readonly List<FeatureTexts> WithFeatures = [];

    [Body] public List<TextsIn> languages = [];

    internal static int CountWithFeatures => WithFeatures.Count;

    /// <summary>All that are known by now. Those that stand with their features come with them.</summary>
    internal static IEnumerable<FeatureTexts> Known
    {
        get
        {
            List<FeatureTexts> known = [];
            Assets.FindAll(Folder, known);
            return known.Union(WithFeatures);
        }
    }

    protected override void OnRead()
    {
        if (!WrittenIn.StartsWith(Folder + "/", StringComparison.Ordinal)) WithFeatures.Add(this);
    }
}

/// <summary>What the feature says in one language.</summary>
public sealed class TextsIn
{
    public LanguageCode language;

    [Body] public LocaleTexts texts = new();
}
