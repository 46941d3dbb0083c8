using Engine;

namespace Varrow;

/// <summary>What one feature says in one language. All those in the folder of the languages together make a language.</summary>
public sealed class FeatureTexts : AuthoredAsset
{
    public const string Folder = "texts";

    public LanguageCode language;

    [Body] public LocaleTexts texts = new();
}
