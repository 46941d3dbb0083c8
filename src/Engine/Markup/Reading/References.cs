using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Finds what references mean: <c>id</c>, <c>@file</c>, <c>@file#id</c>, <c>gold.title</c> in a copy, <c>worker.body/arm</c> on a model.
/// </summary>
internal sealed class References(Loading loading)
{
    /// <summary>Complains if there is nothing of that name and class. A thing that was taken out of a template is found, as null.</summary>
    public bool TryFind(FieldText from, Type type, out object? thing)
    {
        if (!TryFindAny(from, type, out thing)) return false;
        if (thing == null || Fit(thing, type) is not { } fitting) return thing == null || Refuse(from, type, thing);
        thing = fitting;
        return true;
    }

    /// <summary>Reads <c>title.text</c>: what stands before the last name, which is a member.</summary>
    public bool TryFindOwner(FieldText from, [NotNullWhen(true)] out EngineObject? thing, out string member)
    {
        int dot = from.Text.LastIndexOf('.');
        (thing, member) = (null, from.Text[(dot + 1)..].Trim());
        if (dot <= 0) return from.Expected("an id and a member, such as title.text");
        if (!TryFindAny(from.Part(from.Text[..dot]), typeof(EngineObject), out object? found)) return false;
        thing = found as EngineObject;
        return thing != null;
    }

    /// <summary>Reads <c>order.Buyer.Name</c>: ids as far as there are any, then the path in the data.</summary>
    public bool TryFindSource(FieldText from, [NotNullWhen(true)] out EngineObject? source, out string path)
    {
        int start = from.Text.IndexOf('#') + 1, end = from.Text.IndexOf('.', start);
        if (end < 0) end = from.Text.Length;
        Scope? inner = from.Text.StartsWith('@') ? null : from.Scope.FindUse(from.Text[..end]);
        while (inner != null && end < from.Text.Length)
        {
            int next = from.Text.IndexOf('.', end + 1);
            if (next < 0) next = from.Text.Length;
            string id = from.Text[(end + 1)..next];
            if (!inner.TryFind(id, out _)) break;
            (inner, end) = (inner.FindUse(id), next);
        }
        path = from.Text[Math.Min(end + 1, from.Text.Length)..];
        source = TryFindAny(from.Part(from.Text[..end]), typeof(EngineObject), out object? thing) ? thing as EngineObject : null;
        return source != null;
    }

    /// <summary>Finds an element in its file, without building it; null after a complaint.</summary>
    public ElementPlace? FindElement(FieldText from)
    {
        (string? file, string? id) = Split(from.Text);
        MarkupDocument? document = file == null ? from.Scope.Document : loading.Read(from, file);
        if (document == null || id == null && document.HoldsSeveral && !Ambiguous(from)) return null;
        if ((id == null ? document.Root : document.Find(id)) is { } element) return new(document, element);
        from.Unknown("a template", id!, document.Parts.Where(p => p.Id != null).Select(p => p.Id!));
        return null;
    }

    /// <summary>
    /// Checks a reference without building what it means. Answers its address for <see cref="Assets.Load"/>, or null after a complaint.
    /// </summary>
    public string? FindAddress(FieldText from, Type type)
    {
        string text = from.Text;
        int hash = text.IndexOf('#'), dot = text.StartsWith('@') && hash < 0 ? -1 : text.IndexOf('.', hash + 1);
        if (FindElement(dot < 0 ? from : from.Part(text[..dot])) is not { } place) return null;
        ElementPlace? found = dot < 0 ? place : place.Follow(text[(dot + 1)..], loading);
        if (found?.IsOf(type, loading) != true)
        {
            from.Complain($"{from.Field} expects {Article.For(type)}; \"{text}\" is {found?.Element.ToString() ?? "unknown"}");
            return null;
        }
        return found.Value.Element == place.Document.Root ? place.Document.File : $"{place.Document.File}#{text[(hash + 1)..]}";
    }

    private bool TryFindAny(FieldText from, Type type, out object? thing)
    {
        thing = null;
        (string? file, string? id) = Split(from.Text);
        Scope scope = from.Scope;
        if (file != null)
        {
            if (loading.Open(from, file) is not { } opened) return false;
            if (id == null) return opened.TryGetRoot(out thing) || Ambiguous(from);
            scope = opened.Scope;
        }
        return TryFindIn(scope, id!, from, out thing)
            || loading.ScopeOf(scope.Document) is var whole && whole != scope && TryFindIn(whole, id!, from, out thing)
            || from.Unknown(Article.For(type), id!, NamesIn(scope, type));
    }

    private bool TryFindIn(Scope scope, string path, FieldText from, out object? thing)
    {
        if (!scope.TryFollow(path, out thing, out string rest)) return false;
        if (rest.Length == 0 || thing == null) return true;
        thing = thing is SceneObject owner && owner.Get<SceneModel>() != null ? loading.Joints.Get(owner, rest, from.Written) : null;
        return thing != null;
    }

    private static bool Ambiguous(FieldText from) => from.Complain($"{from.Text} holds several things; add # and the id of one");

    private static (string? File, string? Id) Split(string reference)
    {
        if (!reference.StartsWith('@')) return (null, reference);
        int hash = reference.IndexOf('#');
        return hash < 0 ? (reference[1..], null) : (reference[1..hash], reference[(hash + 1)..]);
    }

    /// <summary>An object's id stands for the first component that has what is asked for, then for the object itself.</summary>
    public static EngineObject? OwnerOf(EngineObject thing, Func<EngineObject, bool> has)
    {
        if (thing is SceneObject owner)
            foreach (SceneComponent component in owner.Components)
                if (has(component)) return component;
        return has(thing) ? thing : null;
    }

    /// <summary>An object's id also serves for its component of the wanted class, and a component's for its object.</summary>
    public static object? Fit(object thing, Type type)
    {
        if (type.IsInstanceOfType(thing)) return thing;
        if (thing is SceneObject owner) return owner.Get(type);
        return thing is SceneComponent component && type == typeof(SceneObject) ? component.Object : null;
    }

    private static bool Refuse(FieldText from, Type type, object thing) => from.Complain(thing is SceneObject
        ? $"{from.Field} expects {Article.For(type)}; the object \"{from.Text}\" has none"
        : $"{from.Field} expects {Article.For(type)}; \"{from.Text}\" is {Article.For(thing.GetType())}");

    private IEnumerable<string> NamesIn(Scope scope, Type type) => scope.Things.Concat(loading.ScopeOf(scope.Document).Things)
        .Where(pair => pair.Value != null && Fit(pair.Value, type) != null).Select(pair => pair.Key);
}
