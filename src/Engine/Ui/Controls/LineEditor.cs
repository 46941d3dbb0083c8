using System.Globalization;

namespace Engine;

/// <summary>A line that is being written. Its places count letters as they are stored; none lies within what shows as one sign.</summary>
internal sealed class LineEditor
{
    private string _text = "";

    public string Text
    {
        get => _text;
        set
        {
            _text = value;
            Caret = Anchor = value.Length;
        }
    }

    /// <summary>Where the next letter goes.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of what is selected; the caret's place if nothing is.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => _text[Start..End];

    public void MoveTo(int place, bool select = false)
    {
        Caret = Math.Clamp(place, 0, _text.Length);
        if (!select) Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, _text.Length);

    /// <summary>Moves one sign on; from a selection, to its end.</summary>
    public void MoveRight(bool select) => MoveTo(select || Start == End ? After(Caret) : End, select);

    public void MoveLeft(bool select) => MoveTo(select || Start == End ? Previous(Caret) : Start, select);

    /// <summary>Writes in place of what is selected, as far as there is room.</summary>
    public void Write(string letters, int maxLength)
    {
        Cut(Start, End);
        int room = maxLength > 0 ? maxLength - _text.Length : int.MaxValue;
        TextElementEnumerator signs = StringInfo.GetTextElementEnumerator(letters);
        while (signs.MoveNext())
        {
            string sign = signs.GetTextElement();
            if (char.IsControl(sign[0])) continue;
            if ((room -= sign.Length) < 0) break;
            _text = _text.Insert(Caret, sign);
            MoveTo(Caret + sign.Length);
        }
    }

    public void EraseBack() => Cut(Start == End ? Previous(Start) : Start, End);

    public void EraseAhead() => Cut(Start, Start == End ? After(End) : End);

    private void Cut(int start, int end)
    {
        _text = _text.Remove(start, end - start);
        MoveTo(start);
    }

    /// <summary>The place behind the next sign.</summary>
    public int After(int place) => place < _text.Length ? place + StringInfo.GetNextTextElementLength(_text, place) : place;

    private int Previous(int place)
    {
        int at = 0;
        while (After(at) < place) at = After(at);
        return at;
    }
}
