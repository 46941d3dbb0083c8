using System.Collections;

namespace Engine;

/// <summary>Entries parted by semicolons.</summary>
internal sealed class ListForm(Type type, TextForm entry) : TextForm
{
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
    public static IList New(Type type, int length) =>
        type.IsArray ? Array.CreateInstance(type.GetElementType()!, length) : (IList)Activator.CreateInstance(type, length)!;
}
