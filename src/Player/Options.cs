using Engine;

namespace Player;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    /// <summary>Write a picture here instead of opening a window.</summary>
    public string? Picture { get; private set; }

    /// <summary>The scene to open, or for a picture also the address of a template, a model or another asset.</summary>
    public string? Subject { get; private set; }

    /// <summary>The size of the window or the picture, in pixels.</summary>
    public Vector2Int? Size { get; private set; }

    /// <summary>How long the game runs before the picture is taken: by itself, until everything has come in.</summary>
    public double Seconds { get; private set; } = 3;

    /// <summary>Measures this many frames, then closes.</summary>
    public int Frames { get; private set; }

    /// <summary>What stands in the settings, if not given here: auto, low or high.</summary>
    public string? Quality { get; private set; }

    /// <summary>A link into the game that the player has followed.</summary>
    public string? Link { get; private set; }

    /// <exception cref="FormatException">Says what is wrong and what is possible.</exception>
    public static Options Read(string[] words)
    {
        Options options = new();
        Queue<string> left = new(words);
        while (left.TryDequeue(out string? word))
        {
            switch (word)
            {
                case "--shot": options.Picture = Next(word, "a file"); break;
                case "--size": options.Size = ReadSize(Next(word, "a size")); break;
                case "--seconds": options.Seconds = ReadNumber(Next(word, "a number")); break;
                case "--frames": options.Frames = (int)ReadNumber(Next(word, "a number")); break;
                case "--quality": options.Quality = ReadQuality(Next(word, "auto, low or high")); break;
                case var link when link.Contains("://"): options.Link = link; break;
                default:
                    if (word.StartsWith('-') || options.Subject != null)
                        throw new FormatException($"\"{word}\" is not understood. {Usage}");
                    options.Subject = word;
                    break;
            }
        }
        return options;

        string Next(string option, string what) =>
            left.TryDequeue(out string? value) ? value : throw new FormatException($"{option} needs {what}. {Usage}");
    }

    private const string Usage =
        "Possible are: play [--shot FILE] [--size 1080x1920] [--seconds N] [--frames N] [--quality auto|low|high] "
        + "[SCENE or, for a picture, TEMPLATE] [LINK]";

    private static Vector2Int ReadSize(string text)
    {
        string[] sides = text.Split('x');
        return sides.Length == 2 && int.TryParse(sides[0], out int width) && int.TryParse(sides[1], out int height)
            && width > 0 && height > 0
            ? new(width, height)
            : throw new FormatException($"\"{text}\" is no size. Write 1080x1920.");
    }

    private static string ReadQuality(string text) => text is "auto" or "low" or "high"
        ? text
        : throw new FormatException($"\"{text}\" is no quality. Write auto, low or high.");

    private static double ReadNumber(string text) =>
        double.TryParse(text, out double number) && number >= 0 ? number : throw new FormatException($"\"{text}\" is no number.");
}
