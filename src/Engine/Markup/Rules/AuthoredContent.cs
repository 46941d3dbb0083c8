using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>Everything that stands in content files, opened at once for rules to look at.</summary>
public sealed class AuthoredContent
{
    private readonly List<MarkupError> _errors = [];

    private AuthoredContent(IReadOnlyList<AuthoredThing> things, IReadOnlyList<AuthoredThing> parts) => (Things, Parts) = (things, parts);

    /// <summary>All components, assets and plain values, those in scenes and within others included.</summary>
    public IReadOnlyList<AuthoredThing> Things { get; }

    /// <summary>What is found by its name: the templates and assets that files hold side by side.</summary>
    public IReadOnlyList<AuthoredThing> Parts { get; }

    public IReadOnlyList<MarkupError> Errors => _errors;

    /// <summary>What stands in the authored fields of all things: lists entry by entry, and what a row holds.</summary>
    public IEnumerable<AuthoredValue> Values
    {
        get
        {
            HashSet<object> known = new(Things.Select(thing => thing.Thing), ReferenceEqualityComparer.Instance);
            return Things.SelectMany(thing => ValuesIn(thing.Thing, thing, known));
        }
    }

    public void Complain(AuthoredThing about, string text) => _errors.Add(new(about.File, about.Line, text));

    /// <summary>Complains: there is no such name.</summary>
    /// <param name="what">For example "sound".</param>
    /// <param name="names">Those there are.</param>
    public void Unknown(AuthoredThing about, string what, string name, IEnumerable<string> names) =>
        Complain(about, $"there is no {what} \"{name}\"{Nearest.Hint(name, names)}");

    /// <exception cref="MarkupException">With the errors of all files that don't open.</exception>
    internal static AuthoredContent Open(IEnumerable<string> names)
    {
        Loading loading = new();
        List<AuthoredThing> things = loading.Filler.Filled = [], parts = [];
        foreach (string name in names)
        {
            if (loading.Read(name) is not { } document) continue;
            ContentFile file = loading.Open(document);
            for (int i = 0; i < document.Parts.Count; i++)
            {
                MarkupElement part = document.Parts[i];
                if (part.Name == "Scene") loading.OpenScene(document, part);
                else if (file.Find(i) is { } thing) parts.Add(new(thing, name, part.Line));
            }
        }
        loading.Finish();
        return new(things, parts);
    }

    /// <param name="known">Things that tell their values themselves.</param>
    private static IEnumerable<AuthoredValue> ValuesIn(object holder, AuthoredThing owner, HashSet<object> known)
    {
        foreach (FieldInfo field in AuthoredType.Of(holder.GetType()).Fields)
        {
            foreach (object? value in field.GetValue(holder) is var held && held is IList list ? list : new[] { held })
            {
                if (value == null) continue;
                yield return new(owner, field, value);
                if (value is EngineObject or string || value.GetType().IsPrimitive || known.Contains(value)) continue;
                foreach (AuthoredValue inner in ValuesIn(value, owner, known)) yield return inner;
            }
        }
    }
}

/// <summary>Something authored, and where it stands.</summary>
public readonly record struct AuthoredThing(object Thing, string File, int Line)
{
    private readonly (string File, int Line)? _use;

    internal AuthoredThing(object thing, MarkupPiece piece) : this(thing, piece.Scope.Document.File, piece.Element.Line) => _use = piece.Scope.OutermostUse;

    /// <summary>Where the outermost <c>&lt;Use&gt;</c> stands that made it. What a template leaves open is said there.</summary>
    public AuthoredThing AtUse => _use is { } use ? new(Thing, use.File, use.Line) : this;
}

/// <summary>One value in a field of something authored, or of a value in there.</summary>
public readonly record struct AuthoredValue(AuthoredThing Owner, FieldInfo Field, object Value)
{
    public bool Has<TAttribute>() where TAttribute : Attribute => Field.IsDefined(typeof(TAttribute));
}
