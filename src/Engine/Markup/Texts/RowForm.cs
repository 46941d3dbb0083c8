/*
 * Reads a small class from one line of text by handing each field, in the order of its type's
 * fields, as many words as the field's own form asks for. Make decides once per type whether that
 * is possible, and TryRead then fills a new object each time. A class whose one field is a list
 * skips the counting and gives that list the whole text.
 */
namespace Engine;

/// <summary>The fields of a small class side by side: <c>0.5 0.8 1</c> is a curve's time, value and slope.</summary>
internal sealed class RowForm : TextForm
{
    private readonly AuthoredClass _class;
    private readonly (AuthoredMember Member, TextForm Form)[] _fields;

    private RowForm(AuthoredClass type, (AuthoredMember, TextForm)[] fields) => (_class, _fields) = (type, fields);

    /// <summary>
    /// Rows can hold rows: one with a Vector2 and a float takes three words of the row around it.
    /// </summary>
    public override int Words => _fields.Sum(f => f.Form.Words);

    /// <summary>Null if a field takes elements. A class that is nothing but a list reads as that list.</summary>
    public static TextForm? Make(Type type)
    {
        AuthoredClass known = AuthoredClass.Of(type);
        AuthoredMember[] members = [.. AuthoredType.Of(type).Fields.Select(f => known.Find(AuthoredType.NameOf(f))!)];
        var fields = new (AuthoredMember, TextForm)[members.Length];
        for (int i = 0; i < fields.Length; i++)
        {
            // A list has no fixed count of words, so beside other fields nobody could tell where
            // it ends.
            if (Of(members[i].Type) is not { } form || form is ListForm && fields.Length > 1) return null;
            fields[i] = (members[i], form);
        }
        return fields.Length == 0 ? null : new RowForm(known, fields);
    }

    public override bool TryRead(FieldText from, out object? value)
    {
        value = null;
        object thing = _class.Create();
        if (_fields is [{ Form: ListForm list } only])
        {
            if (!list.TryRead(from, out object? entries)) return false;
            only.Member.Set(thing, entries);
        }
        else if (!TryReadRow(from, thing))
        {
            return false;
        }
        value = thing;
        return true;
    }

    private bool TryReadRow(FieldText from, object thing)
    {
        var words = new Words(from.Text);
        foreach ((AuthoredMember member, TextForm form) in _fields)
        {
            // The piece runs from the field's first word to its last. With a Vector2 and a float,
            // "1 2 0.5" gives [0..3], which is "1 2", and then [4..7]. Each form wants at least
            // one word, so start is set before it is used.
            int start = -1, end = 0;
            for (int i = 0; i < form.Words; i++)
            {
                if (!words.MoveNext())
                {
                    // A nullable field may be missing, and the row ends there: it and the fields
                    // behind it keep what Create gave them. If only some of its words are there,
                    // that is an error.
                    if (i == 0 && Nullable.GetUnderlyingType(member.Type) != null) return true;
                    return from.Expected(Description);
                }
                if (i == 0) start = words.Current.Start.Value;
                end = words.Current.End.Value;
            }
            if (!form.TryRead(from.Part(from.Text[start..end]), out object? value)) return false;
            member.Set(thing, value);
        }
        // Words left over are an error too.
        return !words.MoveNext() || from.Expected(Description);
    }

    /// <summary>For example "time and value".</summary>
    private string Description =>
        string.Join(" and ", _fields.Select(f => f.Form.Words > 1 ? $"{f.Member.Name} ({f.Form.Words} numbers)" : f.Member.Name));
}
