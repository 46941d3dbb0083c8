using Varrow;

/// <summary>
/// A field that lasts: the base class resets it for a new player, saves it under the key and loads it again. It holds a number, a flag,
/// a text or an enumeration value, also inside a <c>BasicNumber</c> and the like; a list, a set or a dictionary of numbers or texts; or an
/// <see cref="IDataPersistent2"/>.
/// </summary>
/// <param name="key">In save files, so it stays for ever.</param>
[AttributeUsage(AttributeTargets.Field)]
public class SavedAttribute(string key) : ResetAttribute
{
    public string Key => key;

    /// <summary>
    /// Keeps the value in the file even while it is as a new player finds it: then it stays, though a later version may begin otherwise.
    /// </summary>
    public bool Always { get; init; }
}

/// <summary>A field that lasts and holds a moment: see <see cref="SavedMoments"/>.</summary>
public sealed class SavedMomentAttribute(string key) : SavedAttribute(key)
{
    /// <summary>Versions up to 1.12.0 kept it by the device's local time.</summary>
    public bool WasLocal { get; init; }
}

/// <summary>A field that begins anew with every player, but isn't saved. Lists are emptied.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class ResetAttribute : Attribute
{
    /// <summary>The member that says what a new player finds. Without one it is what the class itself gives the field.</summary>
    public string? Start { get; init; }
}
