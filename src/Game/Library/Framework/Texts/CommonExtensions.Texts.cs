using Engine;

namespace Varrow;

public static partial class CommonExtensions
{
    public static void CopyToClipboard(this string txt) => Device.Clipboard = txt;

    /// <summary>The beginning, if the text is longer.</summary>
    public static string MaxLength(this string txt, int max) => txt.Length > max ? txt[..max] : txt;

    /// <summary>The end, if the text is longer.</summary>
    public static string MaxLengthInversed(this string txt, int max) => txt.Length > max ? txt[^max..] : txt;

    public static bool ContainsIgnoreCase(this string @string, string pattern) =>
        @string.Contains(pattern, StringComparison.InvariantCultureIgnoreCase);
}
