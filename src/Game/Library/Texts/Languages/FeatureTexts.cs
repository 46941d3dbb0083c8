using Engine;

namespace Varrow;

/// <summary>What one feature says, in all languages.</summary>
public sealed class FeatureTexts : AuthoredAsset
{
    public const string Folder = "texts";

    [Body] public List<TextsIn> languages = [];
}

/// <summary>What it says in one language.</summary>
public sealed class TextsIn
{
    public LanguageCode language;

    [Body] public LocaleTexts texts = new();
}
