using System.Globalization;
using ICU4N.Text;

namespace Drawing;

/// <summary>
/// Where a line may end: after spaces and hyphens, between the words of Thai, between most signs of Chinese and Japanese. A number stays with
/// the word that it counts.
/// </summary>
internal static class LineBreaks
{
    // Its rules and dictionaries take a quarter of a second to load.
    private static readonly Lazy<BreakIterator> Rules = new(() => BreakIterator.GetLineInstance(CultureInfo.InvariantCulture));

    public static void Prepare() => _ = Rules.Value;

    /// <summary>The letters before which a new line may begin, and the end.</summary>
    public static void Find(string letters, List<int> into)
    {
        BreakIterator rules = Rules.Value;
        rules.SetText(letters);
        for (int at = rules.Next(); at != BreakIterator.Done; at = rules.Next())
            if (!Counts(letters, at)) into.Add(at);
    }

    private static bool Counts(string letters, int word) =>
        word > 1 && word < letters.Length && letters[word - 1] == ' ' && char.IsDigit(letters[word - 2]) && char.IsLetter(letters[word]);
}
