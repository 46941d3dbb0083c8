using Engine;

namespace Varrow;

public static class LanguageCodes
{
    // In the order of the numbers.
    private static readonly string[] Letters =
    [
        "af", "ar", "eu", "be", "bg", "ca", "", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id", "it",
        "ja", "ko", "lv", "lt", "nb", "pl", "pt", "ro", "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh", "", "hi",
    ];

    /// <summary>What the player's system speaks. All kinds of Chinese count as the simplified one.</summary>
    public static LanguageCode OfDevice
    {
        get
        {
            int code = Array.IndexOf(Letters, Device.Language);
            return code < 0 ? LanguageCode.Unknown : (LanguageCode)code;
        }
    }
}
