namespace Synth;

/// <summary>The words of one line of a description, taken one after the other.</summary>
internal sealed class Line(string file, int number, string[] words)
{
    private int _next;

    public bool IsOver => _next == words.Length;

    /// <summary>The word that comes next, without taking it; empty at the end.</summary>
    public string Peek => IsOver ? "" : words[_next];

    /// <summary>Passes over the word that <see cref="Peek"/> has shown.</summary>
    public void Skip() => _next++;

    public string Word(string expected) => IsOver ? throw Expected(expected) : words[_next++];

    public double Number()
    {
        if (!Synth.Curve.TryNumber(Peek, out double number)) throw Expected("a number");
        _next++;
        return number;
    }

    /// <summary>A number above 0.</summary>
    public double Amount()
    {
        if (!Synth.Curve.TryNumber(Peek, out double number) || number <= 0) throw Expected("a number above 0");
        _next++;
        return number;
    }

    public int Count()
    {
        if (!int.TryParse(Peek, out int count) || count < 1) throw Expected("a whole number from 1 on");
        _next++;
        return count;
    }

    public Curve Curve()
    {
        if (!Synth.Curve.TryParse(Peek, out Curve curve)) throw Expected("a value such as 800, x3 or 900>400");
        _next++;
        return curve;
    }

    public int Note()
    {
        if (!Pitch.TryNote(Peek, out int note)) throw Expected("a note such as F#4");
        _next++;
        return note;
    }

    public string Voice(IReadOnlyDictionary<string, Voice> voices)
    {
        string name = Word("a voice");
        return voices.ContainsKey(name) ? name : throw Mistake($"unknown voice \"{name}\"");
    }

    public void End()
    {
        if (!IsOver) throw Mistake($"\"{Peek}\" is one word too many");
    }

    public DescriptionException Expected(string what) =>
        Mistake($"expected {what}, found {(IsOver ? "the end of the line" : $"\"{Peek}\"")}");

    public DescriptionException Mistake(string mistake) => new(file, number, mistake);
}
