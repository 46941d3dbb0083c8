/*
 * Splits the text files of a folder into blocks, one by one as the caller asks for them. An
 * unindented line opens a block and gives its kind and name; indented ones join it for a later
 * reader. Files come in ordinal order, and no block reaches from one into the next.
 */
namespace Synth;

/// <summary>One description: a line that begins at the margin, and the indented ones below it.</summary>
internal sealed record Block(Line Head, string Kind, string Name, List<Line> Lines)
{
    public static IEnumerable<Block> ReadAll(string folder)
    {
        foreach (string file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
        {
            Block? block = null;
            int number = 0;
            foreach (string text in File.ReadLines(file))
            {
                number++;
                // The space before # matters: F#4 stays whole.
                string[] words = text.Split(" #")[0].Split((char[])[' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
                if (words.Length == 0 || words[0][0] == '#') continue;
                var line = new Line(file, number, words);
                if (char.IsWhiteSpace(text[0]))
                {
                    if (block == null) throw line.Mistake("this line belongs to nothing");
                    block.Lines.Add(line);
                    continue;
                }
                // Only the next head shows that a block has all its lines.
                if (block != null) yield return block;
                block = new(line, line.Word("voice, sound or music"), line.Word("a name"), []);
                line.End();
            }
            if (block != null) yield return block;
        }
    }
}
