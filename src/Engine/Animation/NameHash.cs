namespace Engine;

/// <summary>
/// A name as a number that is the same in every run. Texts and such numbers turn into it by themselves, so that a state or a
/// parameter can be given as either.
/// </summary>
public readonly record struct NameHash(int Value)
{
    [DeclaredOnly]
    public static NameHash Of(string name) => default;

    public static implicit operator NameHash(string name) => Of(name);
    public static implicit operator NameHash(int value) => new(value);
    public static implicit operator int(NameHash hash) => hash.Value;
}
