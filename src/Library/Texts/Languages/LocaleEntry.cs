using Engine;

namespace Varrow;

/// <summary>What one language has for a key: a text as a rule.</summary>
public sealed class LocaleEntry
{
    [Authored] private string _key = "";
    [Authored] private BindingData _data = new("");

    private LocaleEntry() { }

    public LocaleEntry(string key, string text) => (_key, _data) = (key, new(text));

    public string Key => _key;
    public object? Value => _data.Value;
    public string ValueText => _data.Text;
}
