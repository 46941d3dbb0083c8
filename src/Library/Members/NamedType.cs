using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using Engine;

/// <summary>A class of a certain kind, or an interface that several have. Content files write its name.</summary>
public sealed class NamedType<TKind> : IFromText<NamedType<TKind>>
{
    private static readonly ConcurrentDictionary<string, Type?> Known = [];

    [Authored] private string _name = "";

    public Type Type => Find(_name)!;

    private static IEnumerable<Type> All => TypeCatalog.All.Where(typeof(TKind).IsAssignableFrom);

    /// <summary>Copies of a template ask again.</summary>
    private static Type? Find(string name) =>
        Known.GetOrAdd(name, static name => TypeCatalog.Find(name, typeof(TKind).IsAssignableFrom));

    static bool IFromText<NamedType<TKind>>.TryRead(FieldText from, [MaybeNullWhen(false)] out NamedType<TKind> value)
    {
        value = new() { _name = from.Text };
        return Find(from.Text) != null || from.Unknown($"a kind of {typeof(TKind).Name}", from.Text, All.Select(type => type.Name));
    }
}
