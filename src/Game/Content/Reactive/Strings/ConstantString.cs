/*
 * Hands out one cached instance per text; its event drops subscribers, since the text cannot
 * change.
 */
namespace GameFrameworkV1;

public sealed class ConstantString : IString
{
    /// <summary>
    /// Must not go through Get: static fields initialise in textual order, so Known is still null
    /// here.
    /// </summary>
    public static readonly IString Empty = new ConstantString("");

    private static readonly Dictionary<string, IString> Known = [];

    private ConstantString(string value) => Value = value;

    public event Action? OnValueChanged { add { } remove { } }

    public string Value { get; }

    /// <summary>One for everybody who needs that text.</summary>
    public static IString Get(string text)
    {
        if (!Known.TryGetValue(text, out IString? known)) Known[text] = known = new ConstantString(text);
        return known;
    }
}
