using System.Diagnostics.CodeAnalysis;
using Engine;

/// <summary>A class of a certain kind, or an interface that several have. Content files write its name.</summary>
public sealed class NamedType<TKind> : IFromText<NamedType<TKind>>
{
    [Authored] private string _name = "";

    private Type? _type;

    public Type Type => _type ??= All.First(type => type.Name == _name);

    private static IEnumerable<Type> All => TypeCatalog.All.Where(typeof(TKind).IsAssignableFrom);

    static bool IFromText<NamedType<TKind>>.TryRead(FieldText from, [MaybeNullWhen(false)] out NamedType<TKind> value)
    {
        value = new() { _name = from.Text };
        return All.Any(type => type.Name == from.Text) || from.Unknown($"a kind of {typeof(TKind).Name}", from.Text, All.Select(type => type.Name));
    }
}
