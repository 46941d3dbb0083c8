using Engine;

namespace Drawing;

/// <summary>Neighbouring letters of one style, one face and one direction.</summary>
/// <param name="Face">None for a picture among the letters.</param>
internal readonly record struct Stretch(int Start, int End, LetterStyle Style, Face? Face, byte Level)
{
    public bool IsLeftward => Level % 2 == 1;

    /// <summary>Whether this stretch can be shaped together with the one before.</summary>
    public bool Continues(in Stretch before) =>
        Face != null && before.Face == Face && before.Level == Level && before.Style == Style && before.End == Start;

    public Stretch Within(int start, int end) => this with { Start = Math.Max(Start, start), End = Math.Min(End, end) };
}
