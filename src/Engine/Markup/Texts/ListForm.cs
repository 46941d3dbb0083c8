using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>Entries parted by semicolons.</summary>
internal sealed class ListForm(Type type, TextForm entry) : TextForm
{
    /// <summary>What makes a list with room, for each class of lists: contents have thousands of them, and to look for it takes longer than the list.</summary>
    [Knowledge] private static readonly Dictionary<Type, ConstructorInvoker> Makers = [];

    public override bool TryRead(FieldText from, out object? value)
    {
        List<object> entries = [];
        bool isRead = true;
        foreach (string text in from.Text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            isRead &= entry.TryRead(from.Part(text), out object? one);
            // What was taken out of a template leaves no gap.
            if (one != null) entries.Add(one);
        }
        IList list = New(type, entries.Count);
        for (int i = 0; i < entries.Count; i++)
        {
            if (type.IsArray) list[i] = entries[i];
            else list.Add(entries[i]);
        }
        value = list;
        return isRead;
    }

    /// <summary>An array of a length, or an empty list with that much room.</summary>
    public static IList New(Type type, int length)
    {
        if (type.IsArray) return Array.CreateInstance(type.GetElementType()!, length);
        if (!Makers.TryGetValue(type, out ConstructorInvoker? maker))
            Makers[type] = maker = ConstructorInvoker.Create(type.GetConstructor([typeof(int)])!);
        return (IList)maker.Invoke(length);
    }
}
