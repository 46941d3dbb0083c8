/*
 * Builds a Voice from a block, one Layer for each line. A line opens with its source, followed by
 * partials if it is struck or an optional ratio if not, and ends with settings in free order.
 * Settings left out keep the defaults of Layer, and one given twice keeps the later value.
 */
namespace Synth;

internal static class VoiceReader
{
    public static Voice Read(Block block)
    {
        // Voice.Play takes the longest of its layers, which fails on an empty list.
        if (block.Lines.Count == 0) throw block.Head.Mistake("a voice needs at least one layer");
        return new([.. block.Lines.Select(ReadLayer)]);
    }

    private static Layer ReadLayer(Line line)
    {
        // Enum.TryParse also accepts digits, so 4 would pass as Struck without the second test.
        if (!Enum.TryParse(line.Peek, true, out Source source) || char.IsDigit(line.Peek[0]))
            throw line.Expected(string.Join(", ", Enum.GetNames<Source>()).ToLowerInvariant());
        line.Skip();
        var layer = new Layer(source);
        if (source == Source.Struck) layer.Partials = ReadPartials(line);
        else if (Curve.TryNumber(line.Peek, out _)) layer.Ratio = line.Amount();
        while (!line.IsOver) ReadSetting(layer, line);
        return layer;
    }

    private static Partial[] ReadPartials(Line line)
    {
        var partials = new List<Partial>();
        while (line.Peek.Contains(':'))
        {
            string text = line.Word("a partial");
            // An unreadable part becomes 0, which the check below rejects along with real zeros
            // and negatives.
            double[] parts = [.. text.Split(':').Select(part => Curve.TryNumber(part, out double number) ? number : 0)];
            if (parts.Length != 3 || parts.Any(p => p <= 0))
                throw line.Mistake($"expected multiple:loudness:seconds, found \"{text}\"");
            partials.Add(new(parts[0], parts[1], parts[2]));
        }
        // Layer.Samples takes the largest Seconds, which needs at least one partial.
        return partials.Count > 0 ? [.. partials] : throw line.Expected("multiple:loudness:seconds");
    }

    private static void ReadSetting(Layer layer, Line line)
    {
        string word = line.Word("a setting");
        switch (word)
        {
            case "level": layer.Level = line.Curve(); break;
            case "bend": layer.Bend = line.Curve(); break;
            case "low": layer.Low = line.Curve(); break;
            case "high": layer.High = line.Curve(); break;
            case "band": layer.Band = line.Curve(); break;
            case "q": layer.Q = line.Amount(); break;
            case "attack": layer.Attack = line.Amount(); break;
            // The word note is tested first, since the plain hold below reads an amount.
            case "hold" when line.Peek == "note": line.Skip(); layer.HoldsNote = true; break;
            case "hold": layer.Hold = line.Amount(); break;
            case "fade": layer.Fade = line.Amount(); break;
            case "bright": layer.Bright = line.Number(); break;
            case "spin": layer.Spin = line.Amount(); break;
            // Depth is written in cents and kept as a share of the frequency: 50 becomes about
            // 0.029.
            case "wobble": layer.Wobble = new(line.Amount(), line.Number() * Math.Log(2) / 1200); break;
            case "shake": layer.Shake = new(line.Amount(), line.Number()); break;
            case "teeth": layer.Teeth = new(line.Amount(), line.Number()); break;
            default: throw line.Mistake($"unknown word \"{word}\"");
        }
    }
}
