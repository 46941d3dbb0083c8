namespace Engine;

/// <summary>The words of a text, parted by blanks and new lines; for <c>foreach</c>.</summary>
internal ref struct Words(ReadOnlySpan<char> text)
{
    private readonly ReadOnlySpan<char> _text = text;
    private int _start, _end;

    public readonly Range Current => _start.._end;

    public readonly Words GetEnumerator() => this;

    public bool MoveNext()
    {
        _start = _end;
        while (_start < _text.Length && char.IsWhiteSpace(_text[_start])) _start++;
        _end = _start;
        while (_end < _text.Length && !char.IsWhiteSpace(_text[_end])) _end++;
        return _end > _start;
    }
}
