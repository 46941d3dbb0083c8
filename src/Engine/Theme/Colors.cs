/*
 * Maps names to colours for Theme.TryColor, which takes the first match among its parts.
 */
namespace Engine;

/// <summary>Names for colours, each an attribute of its element.</summary>
public sealed class Colors : AuthoredAsset
{
    private readonly Dictionary<string, Color> _byName = [];

    public Color this[string name] { get => _byName[name]; set => _byName[name] = value; }

    public IReadOnlyCollection<string> Names => _byName.Keys;

    /// <summary>
    /// Looks the span up as it is, so no string is made; case counts.
    /// </summary>
    internal bool TryGet(ReadOnlySpan<char> name, out Color color) =>
        _byName.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out color);
}
