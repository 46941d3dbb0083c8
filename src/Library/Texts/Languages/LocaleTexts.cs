using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Varrow;

/// <summary>Texts by their keys, one on each line: <c>Order/Accept = Accept</c>. In a text, <c>\n</c> begins a new line.</summary>
public sealed class LocaleTexts : IFromText<LocaleTexts>
{
    private readonly List<LocaleEntry> _entries = [];

    public IReadOnlyList<LocaleEntry> Entries => _entries;

    static bool IFromText<LocaleTexts>.TryRead(FieldText from, [MaybeNullWhen(false)] out LocaleTexts value)
    {
        value = new();
        bool isRead = true;
        HashSet<string> keys = [];
        foreach (string line in from.Text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = line.IndexOf('=');
            string key = line[..Math.Max(equals, 0)].TrimEnd();
            if (key.Length == 0) isRead = from.Complain($"\"{line}\" is no text with a key, such as Order/Accept = Accept");
            else if (!keys.Add(key)) isRead = from.Complain($"\"{key}\" has a text already");
            else value._entries.Add(new(key, line[(equals + 1)..].TrimStart().Replace("\\n", "\n")));
        }
        return isRead;
    }
}
