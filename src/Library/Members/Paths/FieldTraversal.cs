using System.Collections;
using System.Reflection;

namespace KZRA.Core.Reflection;

/// <summary>
/// Finds every place for a value of one type in all that can be reached from an object by its fields. The declared types
/// decide. It shows the moment in which it was made.
/// </summary>
public sealed class FieldTraversal<VType>
{
    private readonly Dictionary<object, List<Entry>> _dict;

    /// <param name="childPredicate">Keeps the search out of objects that do not pass. A scene object leads to its whole scene.</param>
    public FieldTraversal(object? obj, Func<object, bool>? childPredicate = null) => _dict = FindTraverse(obj, childPredicate);

    public IEnumerable<Entry> GetEntries() => _dict.Values.SelectMany(entries => entries);

    public IEnumerable<VType?> GetValues() => GetEntries().Select(entry => entry.Value);

    public int Count() => _dict.Values.Sum(entries => entries.Count);

    public void Traverse(Action<VType?>? action) => TraverseEntries(action == null ? null : entry => action(entry.Value));

    public void TraverseEntries(Action<Entry>? action)
    {
        if (action == null) return;
        foreach (Entry entry in GetEntries()) action(entry);
    }

    /// <summary>Whether a type is a sequence; texts are, too.</summary>
    public static bool IsArray(Type type) => typeof(IEnumerable).IsAssignableFrom(type);

    /// <summary>All objects that were visited, in that order, with the places that they hold themselves.</summary>
    public static Dictionary<object, List<Entry>> FindTraverse(object? o, Func<object, bool>? childPredicate)
    {
        Dictionary<object, List<Entry>> dict = [];
        Visit(o, "");
        return dict;

        void Visit(object? owner, string parentPath)
        {
            if (owner == null || !dict.TryAdd(owner, [])) return;
            Type type = owner.GetType();
            foreach (FieldInfo field in ReflectionUtils.GetAllFields_Cached(type, ReflectionUtils.CommonFlags, includeParentPrivate: true))
            {
                string path = parentPath.Length == 0 ? field.Name : $"{parentPath}.{field.Name}";
                object? value = field.GetValue(owner);
                Examine(new(path, owner, field, value is VType own ? own : default), field.FieldType, value);
                if (!IsArray(field.FieldType) || value is not IEnumerable elements) continue;

                Type? elementType = ElementTypeOf(field.FieldType);
                int index = 0;
                foreach (object? element in elements)
                {
                    Examine(new($"{path}.#{index}", owner, field, element is VType found ? found : default, index), elementType, element);
                    index++;
                }
            }
        }

        void Examine(Entry entry, Type? declared, object? value)
        {
            if (typeof(VType).IsAssignableFrom(declared)) dict[entry.Owner].Add(entry);
            if (declared == null || declared.IsPrimitive || value == null || IsArray(declared)) return;
            if (childPredicate == null || childPredicate(value)) Visit(value, entry.ParentPath);
        }
    }

    private static Type? ElementTypeOf(Type type) =>
        type.GetElementType()
        ?? type.GetInterfaces().Prepend(type)
            .FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IEnumerable<>))?.GetGenericArguments()[0];

    /// <param name="ParentPath">The names of the fields that lead here.</param>
    /// <param name="ArrayIndex">−1 for the field itself.</param>
    public sealed record Entry(string ParentPath, object Owner, FieldInfo FieldInfo, VType? Value, int ArrayIndex = -1);
}
