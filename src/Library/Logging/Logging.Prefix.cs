using Engine;

namespace KZRA.Core;

public static partial class Logging
{
    /// <summary>The tag in front of a line, in brackets and perhaps coloured. A plain text will do for one without a colour.</summary>
    public sealed class Prefix(string prefix, Color? color = null)
    {
        private static readonly Dictionary<string, Prefix> SimplePrefixes = [];

        public string Value { get; } = color is { } given ? ColorUtils.ColoredText($"[{prefix}]", given) : $"[{prefix}]";

        public static implicit operator Prefix(string s)
        {
            if (!SimplePrefixes.TryGetValue(s, out Prefix? known)) SimplePrefixes[s] = known = new(s);
            return known;
        }

        public override string ToString() => Value;
    }
}
