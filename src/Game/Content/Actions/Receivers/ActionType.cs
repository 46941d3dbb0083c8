using System.Diagnostics.CodeAnalysis;
using Engine;

/// <summary>A class of actions, or an interface that several have. Content files write its name.</summary>
public sealed class ActionType : IFromText<ActionType>
{
    [Authored] private string _name = "";

    private Type? _type;

    public Type Type => _type ??= All.First(type => type.Name == _name);

    private static IEnumerable<Type> All => TypeCatalog.All.Where(typeof(IAction).IsAssignableFrom);

    static bool IFromText<ActionType>.TryRead(FieldText from, [MaybeNullWhen(false)] out ActionType value)
    {
        value = new() { _name = from.Text };
        return All.Any(type => type.Name == from.Text) || from.Unknown("a class of actions", from.Text, All.Select(type => type.Name));
    }
}
