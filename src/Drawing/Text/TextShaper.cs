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
            Paragraph paragraph = new(request.Text, start, end, _faces, request.Font);
            if (float.IsInfinity(request.Width)) lines.Add(paragraph, start, end);
            else Break(paragraph, request, lines);
            start = end + 1;
        }
        return lines.Finish();
    }

    /// <summary>Fills each line as far as it goes; a word that is wider than a line is cut.</summary>
    private static void Break(Paragraph paragraph, in TextRequest request, LineSetter lines)
    {
        int start = paragraph.Start, end = paragraph.End;
        float[] widths = Widths(paragraph, request);
        var breaks = Lend<List<int>>.Take();
        LineBreaks.Find(request.Text.Letters[start..end], breaks);
        int lineStart = start, fits = start;
        float width = 0, upToFits = 0;
        int nextBreak = 0;
        for (int at = start; at < end; at++)
        {
            bool isSpace = char.IsWhiteSpace(request.Text.Letters[at]);
            if (!isSpace && width + widths[at - start] > request.Width && at > lineStart)
            {
                bool cuts = fits == lineStart;
                // A letter and its marks stay together: only the first has a width.
                int cut = at;
                while (cuts && cut > lineStart + 1 && widths[cut - start] == 0) cut--;
                lines.Add(paragraph, lineStart, cuts ? cut : fits, cuts);
                if (cuts) upToFits = width;
                lineStart = fits = cuts ? cut : fits;
                width -= upToFits;
                upToFits = 0;
            }
            width += widths[at - start];
            while (nextBreak < breaks.Count && breaks[nextBreak] <= at + 1 - start)
            {
                if (breaks[nextBreak++] == at + 1 - start) (fits, upToFits) = (at + 1, width);
            }
        }
        lines.Add(paragraph, lineStart, end);
        Lend<List<int>>.Return(breaks);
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
