/*
 * Turns markup into drafts: a thing, its class, and the fields written for it, each as a text or
 * as a list of further drafts. Build creates the thing and passes it to Read, which sorts the
 * child elements into fields and calls Build again for nested things. ObjectBuilder enters at Read
 * with components that it has added itself. The fields are just collected here, not set on the
 * thing, and a piece that fails is reported and left out of its draft.
 */
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Makes assets and plain values, and finds out which elements are the fields of what.</summary>
internal sealed class ValueBuilder(Loading loading)
{
    /// <summary>An asset or a plain value; null after a complaint.</summary>
    /// <param name="field">Who asks for it, for complaints.</param>
    /// <param name="within">The asset it is written in.</param>
    public Draft? Build(MarkupPiece piece, Type expected, string field, AuthoredAsset? within = null)
    {
        // The expected class is checked when the template itself is built, as a Use does not tell
        // what it stands for. The copy is registered for the Use as well, so that the user's id
        // finds it.
        if (piece.Name == "Use")
        {
            if (TemplateUse.Open(loading, piece) is not { } template) return null;
            Draft? copy = Build(template, expected, field, within);
            if (copy != null) loading.Register(piece, copy.Thing);
            return copy;
        }
        if (!TryFindClass(piece, expected, field, out Type? type)) return null;
        AuthoredClass known = AuthoredClass.Of(type);
        object thing = known.Create();
        loading.Register(piece, thing);
        if (thing is AuthoredAsset asset) loading.AddAsset(asset, piece, within);
        return Read(new(thing, known, piece), within);
    }

    /// <summary>Finds the fields of a thing that exists already.</summary>
    public Draft Read(Draft draft, AuthoredAsset? within)
    {
        // From here on an asset is itself the one that its children are written in; other things
        // pass on the one around them.
        within = draft.Thing as AuthoredAsset ?? within;
        foreach (MarkupPiece child in draft.Piece.Children())
        {
            // Entries of a body list are looked for before fields, so an element that names a
            // fitting class goes to the list even if a field has the same name.
            if (FindBody(draft.Type, child) is { } body) AddEntry(FieldOf(draft, body), child, within);
            else if (draft.Type.Find(child.Name) is { } member) ReadField(draft, member, child, within);
            else Refuse(draft, child);
        }
        ReadText(draft);
        return draft;
    }

    /// <summary>
    /// Text between the tags goes to the first body member. An attribute of that name wins over it,
    /// so a template's own text gives way to what its user writes.
    /// </summary>
    private void ReadText(Draft draft)
    {
        string text = draft.Piece.Element.Text;
        if (text.Length == 0) return;
        // Whoever uses a template can write it as an attribute instead.
        if (draft.Type.Body is [var body, ..] && draft.Piece.Find(body.Name) != null) return;
        if (draft.Type.Body is [var first, ..]) draft.Fields.Add(new(first, draft.Piece.Place with { Name = first.Name, Text = text }));
        else loading.Report(draft.Piece.Place, $"{draft.Piece.Name} takes no text between its tags");
    }

    private void ReadField(Draft draft, AuthoredMember member, MarkupPiece element, AuthoredAsset? within)
    {
        List<MarkupPiece> children = element.Children();
        // Plain means that there is nothing but text in the element. A class with a body of its
        // own is excluded, because its text belongs to its body member and is read by ReadText
        // later.
        bool isPlain = children.Count == 0 && element.Element.Attributes.Length == 0 && !HasOwnBody(member.Type);
        // An empty element is a value just for a string, where it means the empty text. For other
        // types it goes on below: a list gets a field without entries, and an object one with
        // nothing changed.
        if (isPlain && (element.Element.Text.Length > 0 || member.Type == typeof(string)))
        {
            draft.Fields.Add(new(member, element.Place with { Name = element.Name, Text = element.Element.Text }));
            return;
        }
        Draft.Field field = FieldOf(draft, member);
        if (AuthoredType.ElementOf(member.Type) != null)
        {
            // The attributes are reported, but the entries are still read.
            if (element.Element.Attributes.Length > 0)
                loading.Report(element.Place, $"{element.Name} is a list and has no attributes; each entry needs an element in it");
            foreach (MarkupPiece child in children) AddEntry(field, child, within);
            return;
        }
        // The field holds a single value, so if two elements name it, the later one replaces the
        // entry of the earlier one.
        field.Entries.Clear();
        // A lone child that names a fitting class, or a Use, is the value itself. Otherwise the
        // element stands for the object, and its attributes and children are the object's fields.
        // An attribute on the element decides for the second reading.
        if (children is [var only] && element.Element.Attributes.Length == 0 && IsObject(only, member.Type)) AddEntry(field, only, within);
        else if (ObjectOf(draft, member, element) is { } known) field.Entries.Add(Read(known, within));
    }

    /// <summary>A class that can't be written as a text, but takes one between its tags.</summary>
    private static bool HasOwnBody(Type type) => TextForm.Of(type) == null && AuthoredClass.Of(type).Body.Count > 0;

    /// <summary>An object of the field's own class, whose fields the element writes.</summary>
    private Draft? ObjectOf(Draft draft, AuthoredMember member, MarkupPiece element)
    {
        // A nullable struct is written like the struct itself.
        Type type = Nullable.GetUnderlyingType(member.Type) ?? member.Type;
        // Engine objects can't be written this way: they need an element with their class name, or
        // a reference.
        bool isOwn = !type.IsAbstract && !type.IsPrimitive && !type.IsEnum && !typeof(EngineObject).IsAssignableFrom(type);
        if (!isOwn || !AuthoredType.CanAuthor(type))
        {
            string hint = element.Children() is [var first, ..] ? "; " + ClassNames.Complaint(first.Name, type) : "";
            loading.Report(element.Place, $"{element.Name} expects {Article.For(type)}{hint}");
            return null;
        }
        AuthoredClass known = AuthoredClass.Of(type);
        // A class instance that the field already holds is used again, so what the markup leaves
        // out keeps its value. A struct, or a field that is null, starts from a new one.
        return new(type.IsValueType ? known.Create() : member.Get(draft.Thing) ?? known.Create(), known, element);
    }

    private void AddEntry(Draft.Field field, MarkupPiece piece, AuthoredAsset? within)
    {
        // Serves lists and single fields alike: without an entry type, the type of the member
        // itself is expected. Build has already complained when it returns null, and the other
        // entries stay.
        Type type = AuthoredType.ElementOf(field.Member.Type) ?? field.Member.Type;
        if (Build(piece, type, field.Member.Name, within) is { } entry) field.Entries.Add(entry);
    }

    /// <summary>Elements that name a field twice add to the same list.</summary>
    private static Draft.Field FieldOf(Draft draft, AuthoredMember member)
    {
        // A field that was given as a text is not reused, as it has no entries to add to; it stays
        // in the draft beside the new one.
        if (draft.Fields.Find(f => f.Member == member && f.Text == null) is { } known) return known;
        Draft.Field field = new(member, null);
        draft.Fields.Add(field);
        return field;
    }

    /// <summary>The list that takes an element which is no field: one whose entries have that class.</summary>
    private static AuthoredMember? FindBody(AuthoredClass type, MarkupPiece child)
    {
        // The first list that fits gets the child. A Use fits every list, so it goes to the first
        // one, and a template of another class is reported when it is built.
        foreach (AuthoredMember body in type.Body)
            if (AuthoredType.ElementOf(body.Type) is { } entry && IsObject(child, entry)) return body;
        return null;
    }

    private static bool IsObject(MarkupPiece piece, Type type) => piece.Name == "Use" || ClassNames.Find(piece.Name, type) != null;

    private bool TryFindClass(MarkupPiece piece, Type expected, string field, [NotNullWhen(true)] out Type? type)
    {
        type = ClassNames.Find(piece.Name, expected);
        // Components are turned down even where the expected class would allow them, such as a
        // field for any engine object, since they can only be made on an object.
        if (type != null && !typeof(SceneComponent).IsAssignableFrom(type)) return true;
        // It may hold a component class by now, and callers get null with every false.
        type = null;
        string start = field.Length > 0 ? $"{field} expects {Article.For(expected)}; " : "";
        string reason = ClassNames.Find(piece.Name, typeof(SceneComponent)) == null
            ? ClassNames.Complaint(piece.Name, expected)
            : $"{piece.Name} is a component: it stands in an object, and others name its id";
        loading.Report(piece.Place, start + reason);
        return false;
    }

    private void Refuse(Draft draft, MarkupPiece child)
    {
        string owner = draft.Piece.Name;
        // Objects and components within a component get a hint of their own, as the name is right
        // and just the place is wrong. Other names get the nearest field or entry class.
        bool isForChild = ObjectBuilder.IsObject(child.Name) || ClassNames.Find(child.Name, typeof(SceneComponent)) != null;
        loading.Report(child.Place, $"{owner} has no field \"{child.Name}\"" + (draft.Thing is SceneComponent && isForChild
            ? $"; to stand on the {OnWhat(owner)}, it needs a child <Rect>"
            : Nearest.Hint(child.Name, draft.Type.Names.Concat(EntryNames(draft.Type)))));
    }

    /// <summary>What the lists of a class take besides its fields.</summary>
    private static IEnumerable<string> EntryNames(AuthoredClass type) =>
        type.Body.SelectMany(body => AuthoredType.ElementOf(body.Type) is { } entry ? ClassNames.NamesFor(entry) : []);

    /// <summary>
    /// UiButton becomes button; a name without that start becomes object.
    /// </summary>
    private static string OnWhat(string component) => component.StartsWith("Ui") ? component[2..].ToLowerInvariant() : "object";
}
