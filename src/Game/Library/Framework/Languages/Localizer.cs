using Engine;

namespace Varrow;

/// <summary>The language that the game speaks.</summary>
[DeclaredOnly]
public sealed class Localizer : AuthoredAsset
{
    public event Action<LanguageCode>? Changed { add { } remove { } }

    public static Localizer Instance { get; } = new();

    public LanguageCode Language { get => LanguageCode.English; set { } }
}
