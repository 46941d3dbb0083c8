namespace Engine;

/// <summary>
/// A name as a number that is the same in every run. Texts and such numbers turn into it by themselves, so that a state or a
/// parameter can be given as either.
/// </summary>
public readonly struct NameHash : IEquatable<NameHash>
{
    // Only for messages.
    private readonly string? _text;

    public NameHash(int value) => Value = value;

    public NameHash(string name)
    {
        // FNV-1a.
        uint hash = 2166136261;
        foreach (char letter in name) hash = (hash ^ letter) * 16777619;
        Value = (int)hash;
        _text = name;
    }

    public int Value { get; }

    public static implicit operator NameHash(string name) => new(name);
    public static implicit operator NameHash(int value) => new(value);
    public static implicit operator int(NameHash hash) => hash.Value;

    public bool Equals(NameHash other) => Value == other.Value;
    public override bool Equals(object? obj) => obj is NameHash other && Equals(other);
    public override int GetHashCode() => Value;
    public override string ToString() => _text ?? $"{Value}";
}
