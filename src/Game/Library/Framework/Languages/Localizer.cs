/*
 * Keeps one shared Localizer, which Instance creates on first use; the callback registered with
 * RunReset clears it, so the next use creates another.
 */
using Engine;

namespace Varrow;

/// <summary>The language that the game speaks.</summary>
[DeclaredOnly]
public sealed class Localizer : AuthoredAsset
{
    private static Localizer? _instance;

    static Localizer() => RunReset.Register(() => _instance = null);

    public event Action<LanguageCode>? Changed { add { } remove { } }

    public static Localizer Instance => _instance ??= new();

    public LanguageCode Language { get => LanguageCode.English; set { } }
}
