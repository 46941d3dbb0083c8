/*
 * Splits a text in one pass: a recognised tag changes the current style or adds a letter of its
 * own, and everything else is copied as letters. A span is cut whenever the style is about to
 * change, so spans lie side by side and none is empty. Open tags are kept as functions in order of
 * opening, which lets a closing tag rebuild the style from the rest. Nothing is reset, so an
 * instance is good for one read.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Takes a text apart into letters and tags.</summary>
internal sealed class TagReader(string text)
{
    private readonly StringBuilder _letters = new(text.Length);
    private readonly List<TextSpan> _spans = [];
    private readonly List<(string Name, Func<LetterStyle, LetterStyle> Apply)> _open = [];
    private LetterStyle _style;
    private int _spanStart;

    public StyledText Read()
    {
        for (int at = 0; at < text.Length;)
        {
            int end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            // A refused tag costs only its '<': in "a < b <b>c" the first try is " b <b", and the
            // real tag is still found later.
            if (end > 0 && TryTag(text.AsSpan(at + 1, end - at - 1)))
            {
                at = end + 1;
            }
            else
            {
                _letters.Append(text[at++]);
            }
        }
        EndSpan();
        return new(_letters.ToString(), [.. _spans]);
    }

    private bool TryTag(ReadOnlySpan<char> tag)
    {
        if (tag.StartsWith("/")) return TryClose(tag[1..]);
        int equals = tag.IndexOf('=');
        ReadOnlySpan<char> value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim('"');
        // A value that fails its guard ends in the default case, so <size=abc> stays visible.
        switch (equals < 0 ? tag : tag[..equals])
        {
            case "br" when equals < 0:
                _letters.Append('\n');
                return true;
            case "b" when equals < 0:
                return Open("b", static s => s with { IsBold = true });
            case "i" when equals < 0:
                return Open("i", static s => s with { IsItalic = true });
            case "u" when equals < 0:
                return Open("u", static s => s with { IsUnderlined = true });
            case "color" when Theme.Current.TryColor(value, out Color color):
                return Open("color", s => s with { Color = color });
            case "size" when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size) && size > 0:
                return Open("size", s => s with { Size = size });
            case "link" when value.Length > 0:
                // A lambda cannot capture a span, hence the copy.
                string id = value.ToString();
                return Open("link", s => s with { Link = id });
            case "sprite" when int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int number):
                LetterStyle around = _style;
                // Counted from 1, since 0 in a default style means no picture; the picture gets a
                // span to itself.
                Change(around with { Sprite = number + 1 });
                _letters.Append(StyledText.SpriteLetter);
                Change(around);
                return true;
            default:
                return false;
        }
    }

    private bool Open(string name, Func<LetterStyle, LetterStyle> apply)
    {
        _open.Add((name, apply));
        Change(apply(_style));
        return true;
    }

    /// <summary>Ends the latest tag of that name; those around and within it go on.</summary>
    private bool TryClose(ReadOnlySpan<char> name)
    {
        for (int i = _open.Count - 1; i >= 0; i--)
        {
            if (!name.SequenceEqual(_open[i].Name)) continue;
            _open.RemoveAt(i);
            // Replayed from the default: after <size=20><size=30>a</size> the size is 20 again.
            LetterStyle style = default;
            foreach ((_, Func<LetterStyle, LetterStyle> apply) in _open) style = apply(style);
            Change(style);
            return true;
        }
        return false;
    }

    private void Change(LetterStyle style)
    {
        // Must come first, as the letters so far belong to the old style.
        EndSpan();
        _style = style;
    }

    private void EndSpan()
    {
        // Tags without letters between them leave no span; "<b></b>" yields none at all.
        if (_letters.Length > _spanStart) _spans.Add(new(_spanStart, _letters.Length, _style));
        _spanStart = _letters.Length;
    }
}
