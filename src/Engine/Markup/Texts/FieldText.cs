using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A text that stands for a field's value, and the place where it stands.</summary>
public readonly struct FieldText
{
    private readonly Loading _loading;
    private readonly Written _written;

    internal FieldText(Loading loading, Written written) => (_loading, _written, Text) = (loading, written, written.Text);

    private FieldText(FieldText whole, string part) => (_loading, _written, Text) = (whole._loading, whole._written, part);

    public string Text { get; }

    /// <summary>The field's name as it is written.</summary>
    public string Field => _written.Name;

    internal Loading Loading => _loading;
    internal Scope Scope => _written.Scope;
    internal Written Written => _written;

    /// <summary>Where names of colours and styles are looked up: within a theme's own file, that theme.</summary>
    internal Theme Theme =>
        Scope.Document.Root.Name == nameof(Theme) && _loading.Open(Scope.Document).TryGetRoot(out object? own) && own is Theme theme
            ? theme
            : Theme.Current;

    /// <summary>Reads the text as a value of another type.</summary>
    public bool TryRead<T>([NotNullWhen(true)] out T? value)
    {
        value = default;
        if (TextForm.Of(typeof(T)) is not { } form) return Expected(typeof(T).Name);
        if (!form.TryRead(this, out object? read)) return false;
        value = (T)read!;
        return true;
    }

    /// <summary>A piece of the text, in the same place.</summary>
    public FieldText Part(string text) => new(this, text);

    /// <summary>
    /// What a reference such as <c>id</c>, <c>@file</c> or <c>@file#id</c> means; complains if that is nothing of the wanted class.
    /// </summary>
    public bool TryFind<T>([NotNullWhen(true)] out T? thing) where T : class
    {
        thing = _loading.References.TryFind(this, typeof(T), out object? found) ? found as T : null;
        return thing != null;
    }

    /// <summary>
    /// Reads <c>title.text</c>: a component, an object or an asset, and a field, property or method of it. An object's id stands
    /// for its first component that has the member.
    /// </summary>
    public bool TryFindMember(out MemberOf member)
    {
        member = default;
        if (!_loading.References.TryFindOwner(this, out EngineObject? thing, out string name)) return false;
        if (References.OwnerOf(thing, owner => NameIn(owner, name) != null) is { } owner)
        {
            member = new(owner, NameIn(owner, name)!);
            return true;
        }
        return Unknown($"a member of {thing}", name, AuthoredClass.Of(thing.GetType()).Names);

        static string? NameIn(EngineObject owner, string name) =>
            AuthoredClass.Of(owner.GetType()).Find(name)?.Info.Name ?? (Members.Methods(owner.GetType(), name).Any() ? name : null);
    }

    /// <summary>Reads <c>order.Buyer.Name</c>: where data comes from, and the path in there, which can be empty.</summary>
    public bool TryFindSource([NotNullWhen(true)] out EngineObject? source, out string path) =>
        _loading.References.TryFindSource(this, out source, out path);

    /// <summary>Complains: the field expects something else.</summary>
    /// <param name="what">For example "a number".</param>
    public bool Expected(string what) => Complain($"{Field} expects {what}, not \"{Text}\"");

    /// <summary>Complains: there is no such name.</summary>
    public bool Unknown(string what, string name, IEnumerable<string> names) =>
        Complain($"{Field} expects {what}; \"{name}\" is unknown{Nearest.Hint(name, names)}");

    /// <summary>Complains in words of its own; answers false.</summary>
    public bool Complain(string text)
    {
        _loading.Report(_written, text);
        return false;
    }
}
