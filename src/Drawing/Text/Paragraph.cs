using System.Globalization;
using Engine;

namespace Drawing;

/// <summary>The letters up to a line break that the text itself asks for, cut into stretches.</summary>
internal sealed class Paragraph
{
    private const char Joiner = '\u200D';

    private readonly List<Stretch> _stretches = [];

    public Paragraph(StyledText text, int start, int end, Faces faces, Font? font, bool fromRight)
    {
        (Start, End) = (start, end);
        string letters = text.Letters;
        string? language = LanguageOf(letters.AsSpan(start, end - start));
        byte[]? levels = Bidi.Levels(letters.AsSpan(start, end - start), fromRight);
        foreach (TextSpan span in text.Spans)
        {
            Face own = faces.For(span.Style.IsBold ? font?.Bold ?? font : font);
            for (int at = Math.Max(span.Start, start); at < Math.Min(span.End, end);)
            {
                int character = char.IsSurrogatePair(letters, at) ? char.ConvertToUtf32(letters, at) : letters[at];
                byte level = levels?[at - start] ?? 0;
                Face? face = span.Style.Sprite > 0 ? null : Joins(letters, at) ? _stretches[^1].Face : faces.For(character, own, language);
                int next = at + (character > char.MaxValue ? 2 : 1);
                Stretch stretch = new(at, next, span.Style, face, level);
                if (_stretches is [.., var before] && stretch.Continues(before)) _stretches[^1] = before with { End = next };
                else _stretches.Add(stretch);
                at = next;
            }
        }
    }

    public int Start { get; }
    public int End { get; }

    public IReadOnlyList<Stretch> Stretches => _stretches;

    /// <summary>Marks belong to the letter before, and so to its face.</summary>
    private bool Joins(string letters, int at) =>
        _stretches is [.., { Face: not null }] && (letters[at] == Joiner || letters[at - 1] == Joiner
            || CharUnicodeInfo.GetUnicodeCategory(letters, at) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark);

    /// <summary>Chinese, Japanese and Korean share signs that each of them writes a little differently.</summary>
    private static string? LanguageOf(ReadOnlySpan<char> letters)
    {
        if (letters.ContainsAnyInRange('\u3040', '\u30FF')) return "ja";
        if (letters.ContainsAnyInRange('\uAC00', '\uD7AF')) return "ko";
        return letters.ContainsAnyInRange('\u4E00', '\u9FFF') ? "zh-Hans" : null;
    }
}
