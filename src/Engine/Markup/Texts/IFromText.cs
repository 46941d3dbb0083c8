using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// A class with a short text form of its own in content files. It says what is wrong by the methods of
/// <see cref="FieldText"/>; if it stays silent, the loader names the class.
/// </summary>
public interface IFromText<TSelf> where TSelf : IFromText<TSelf>
{
    static abstract bool TryRead(FieldText from, [MaybeNullWhen(false)] out TSelf value);
}
