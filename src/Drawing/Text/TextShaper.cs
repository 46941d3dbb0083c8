using Engine;

namespace Drawing;

/// <summary>Breaks texts into lines and shapes them.</summary>
internal sealed class TextShaper : ITextShaper
{
    private readonly Faces _faces = new();

    public TextLayout Lay(in TextRequest request)
    {
        LineSetter lines = new(request, _faces.For(request.Font));
        string letters = request.Text.Letters;
        for (int start = 0; start <= letters.Length;)
        {
            int end = letters.IndexOf('\n', start);
            if (end < 0) end = letters.Length;
            Paragraph paragraph = new(request.Text, start, end, _faces, request.Font, request.FromRight);
            if (float.IsInfinity(request.Width)) lines.Add(paragraph, start, end);
            else Break(paragraph, request, lines);
            start = end + 1;
        }
        return lines.Finish();
    }

    /// <summary>Fills each line with as many words as go into it.</summary>
    private static void Break(Paragraph paragraph, in TextRequest request, LineSetter lines)
    {
        ReadOnlySpan<char> letters = request.Text.Letters.AsSpan(paragraph.Start, paragraph.End - paragraph.Start);
        ReadOnlySpan<float> widths = Widths(paragraph, request);
        float room = Math.Max(request.Width, 0), filled = 0;
        int line = 0, word = 0;
        List<int> breaks = Lend<List<int>>.Take();
        LineBreaks.Find(letters.ToString(), breaks);
        foreach (int next in breaks)
        {
            int end = word + letters[word..next].TrimEnd().Length;
            if (line < word && filled + Sum(widths[word..end]) > room)
            {
                lines.Add(paragraph, paragraph.Start + line, paragraph.Start + word);
                (line, filled) = (word, 0);
            }
            // A word that is wider than a whole line is cut.
            while (Sum(widths[word..end]) > room)
            {
                int cut = word + LettersWithin(widths[word..end], room);
                lines.Add(paragraph, paragraph.Start + line, paragraph.Start + cut, cutsWord: true);
                line = word = cut;
            }
            filled += Sum(widths[word..next]);
            word = next;
        }
        lines.Add(paragraph, paragraph.Start + line, paragraph.End);
        Lend<List<int>>.Return(breaks);
    }

    private static float Sum(ReadOnlySpan<float> widths)
    {
        float sum = 0;
        foreach (float width in widths) sum += width;
        return sum;
    }

    /// <summary>At least one, with its marks: only a letter itself has a width.</summary>
    private static int LettersWithin(ReadOnlySpan<float> widths, float room)
    {
        int count = 1;
        for (float filled = widths[0]; count < widths.Length && (filled + widths[count] <= room || widths[count] == 0); count++)
            filled += widths[count];
        return count;
    }

    /// <summary>The room each letter takes, whatever line it will stand in.</summary>
    private static float[] Widths(Paragraph paragraph, in TextRequest request)
    {
        float[] widths = new float[paragraph.End - paragraph.Start];
        foreach (Stretch stretch in paragraph.Stretches)
        {
            float size = LineSetter.SizeOf(stretch, request);
            if (stretch.Face == null)
            {
                widths[stretch.Start - paragraph.Start] = LineSetter.WidthOf(LineSetter.SpriteOf(stretch, request), size);
                continue;
            }
            GlyphRun run = stretch.Face.Shape(request.Text.Letters.AsSpan(stretch.Start, stretch.End - stretch.Start), stretch.IsLeftward);
            for (int i = 0; i < run.Glyphs.Length; i++) widths[stretch.Start - paragraph.Start + run.Letters[i]] += run.Advances[i] * size;
        }
        return widths;
    }
}
