using System.Text;
using Engine;
using KZRA.Core.Poolings;

namespace KZRA.Core;

/// <summary>Colours texts, mixes colours and makes new ones.</summary>
public static partial class ColorUtils
{
    private static readonly Dictionary<Color, string> RichTextTagCached = [];

    /// <summary>The text between the tags that colour it.</summary>
    public static string ColoredText(string? s, Color c)
    {
        StringBuilder text = StringBuilderPool.Get();
        string colored = text.Append("<color=").Append(RichTextTag(c)).Append('>').Append(s).Append("</color>").ToString();
        StringBuilderPool.Release(text);
        return colored;
    }

    /// <summary>#RRGGBBAA. Kept for good, unless the colour is one of many.</summary>
    public static string RichTextTag(Color c, bool allowCache = true)
    {
        if (allowCache && RichTextTagCached.TryGetValue(c, out string? known)) return known;
        string tag = "#" + c.ToHex();
        if (allowCache) RichTextTagCached[c] = tag;
        return tag;
    }
}
