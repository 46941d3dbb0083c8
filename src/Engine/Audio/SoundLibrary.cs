using System.Globalization;

namespace Engine;

/// <summary>The rendered sounds: a folder with their files and a list that tells their lengths and loops.</summary>
internal static class SoundLibrary
{
    /// <summary>Seen from the content folder, which holds the texts that they are made from.</summary>
    private const string Folder = "../build/sounds";
    private const string List = "sounds.txt";
    [RunState] private static Dictionary<string, SoundClip>? _clips;

    public static SoundClip? Find(string name) => (_clips ??= Open()).GetValueOrDefault(name);

    public static IEnumerable<string> Names => (_clips ??= Open()).Keys;

    private static Dictionary<string, SoundClip> Open()
    {
        string folder = Path.GetFullPath(ContentFolder.PlaceOf(Folder));
        if (File.Exists(Path.Combine(folder, List))) return Read(folder);
        Log.Error($"There are no sounds: {folder} lacks {List}. Building the project makes it.");
        return [];
    }

    /// <summary>A line reads <c>Button-1 seconds 0.16 start 0 end 1 mix 1</c>; what follows the hyphen counts versions.</summary>
    private static Dictionary<string, SoundClip> Read(string folder)
    {
        var clips = new Dictionary<string, SoundClip>();
        var busy = new List<(SoundClip Calm, string Busy)>();
        var lines = File.ReadLines(Path.Combine(folder, List)).Select(line => line.Split(' '));
        foreach (var versions in lines.GroupBy(words => words[0].Split('-')[0]))
        {
            string[] first = versions.First();
            clips[versions.Key] = new(versions.Key, [.. versions.Select(words => ReadRecording(folder, words))])
            {
                Mix = (float)Number(first, "mix", 1),
                Hush = (float)Number(first, "hush", 1),
            };
            if (Word(first, "busy") is { } name) busy.Add((clips[versions.Key], name));
        }
        foreach (var (calm, name) in busy) calm.Busy = clips[name];
        return clips;
    }

    private static SoundRecording ReadRecording(string folder, string[] words)
    {
        double length = Number(words, "seconds", 0) * SoundRecording.Rate;
        return new(Path.Combine(folder, words[0] + ".wav"), Round(length), Round(length * Number(words, "start", 0)),
            Round(length * Number(words, "end", 1)));

        static int Round(double samples) => (int)Math.Round(samples);
    }

    private static double Number(string[] words, string key, double otherwise) =>
        Word(words, key) is { } word ? double.Parse(word, CultureInfo.InvariantCulture) : otherwise;

    private static string? Word(string[] words, string key)
    {
        int at = Array.IndexOf(words, key, 1);
        return at < 0 ? null : words[at + 1];
    }
}
