namespace Engine;

/// <summary>What the ids of one file, of one scene or of one used template stand for.</summary>
internal sealed class Scope(MarkupDocument document)
{
    private readonly Dictionary<string, object?> _things = [];
    private readonly Dictionary<string, Scope> _uses = [];

    // Of a file: the templates that have an id. They are asked only if the file has no such id itself; the first one counts.
    private readonly Dictionary<string, Scope> _within = [];

    /// <summary>The file whose text is read.</summary>
    public MarkupDocument Document => document;

    /// <summary>
    /// The ids of a scene, or of a template of that file: each has its own. Assets share those of their file, since save
    /// files know them by these.
    /// </summary>
    public static Scope ForPart(MarkupDocument document, Scope? file = null) => new(document) { IsPart = true, File = file };

    public bool IsPart { get; private init; }

    private Scope? File { get; init; }

    public IEnumerable<KeyValuePair<string, object?>> Things => _things;

    /// <summary>False if the id is taken.</summary>
    public bool TryAdd(string id, object? thing)
    {
        File?._within.TryAdd(id, this);
        return _things.TryAdd(id, thing);
    }

    public bool TryFind(string id, out object? thing) =>
        _things.TryGetValue(id, out thing) || _within.TryGetValue(id, out Scope? part) && part.TryFind(id, out thing);

    /// <summary>Follows a path such as <c>gold.title</c> into used templates, as far as it goes.</summary>
    /// <param name="rest">What is left of it: the joint of a model, or nothing.</param>
    public bool TryFollow(string path, out object? thing, out string rest)
    {
        int dot = path.IndexOf('.');
        string id = dot < 0 ? path : path[..dot];
        rest = dot < 0 ? "" : path[(dot + 1)..];
        if (!TryFind(id, out thing)) return FindUse("") is { } template && template.TryFollow(path, out thing, out rest);
        if (rest.Length > 0 && FindUse(id) is { } inner && inner.TryFollow(rest, out object? part, out string left))
            (thing, rest) = (part, left);
        return true;
    }

    /// <summary>The ids within a used template, by the id it got here; the empty one is for a template that is itself a copy.</summary>
    public Scope? FindUse(string id) =>
        _uses.TryGetValue(id, out Scope? use) || _things.ContainsKey(id) ? use : _within.GetValueOrDefault(id)?.FindUse(id);

    public void AddUse(string id, Scope inner) => _uses[id] = inner;

    // Of used templates

    /// <summary>The scope in which the template is used.</summary>
    public Scope? User { get; init; }
    public int UserLine { get; init; }

    public (string File, int Line)? OutermostUse => User == null ? null : User.OutermostUse ?? (User.Document.File, UserLine);

    public MarkupElement? Template { get; set; }
    public Changes? Changes { get; set; }

    /// <summary>The id it got there; empty if its user is itself a template that is being copied.</summary>
    public string? Id { get; init; }

    /// <summary>The id of the whole copy.</summary>
    public string? Name { get; init; }

    /// <summary>What save files know the copy by, if its user says it.</summary>
    public string? Key { get; private set; }

    public bool IsCopy => User != null;

    /// <summary>How many copies stand around it.</summary>
    public int Depth => User == null ? 0 : User.Depth + 1;

    /// <summary>The scope of the file or the scene that holds the copy.</summary>
    public Scope Home => User?.Home ?? File ?? this;

    /// <summary>An id as the whole file sees it, such as <c>can-extend.price</c> within a copy; null where nobody can see it.</summary>
    public string? FullIdOf(string? id)
    {
        if (User == null || Id == null) return User == null ? id : null;
        string? copy = User.FullIdOf(Id.Length == 0 ? null : Id);
        return copy == null || id == null ? copy : $"{copy}.{id}";
    }

    /// <summary>Notes the key that a copy states, also for the copy whose root it is.</summary>
    public void StateKey(string key)
    {
        Key = key;
        if (Id == "") User?.StateKey(key);
    }

    /// <summary>The key of something within a copy whose user states one, such as <c>yard/saw.price</c>; else null.</summary>
    public string? KeyWithin(string? id)
    {
        string? copy = Key ?? User?.KeyWithin(Id == "" ? null : Id);
        return copy == null || id == null ? copy : $"{copy}.{id}";
    }

    /// <summary>Everything has been read: from now on only the ids matter.</summary>
    public void Rest()
    {
        (Template, Changes) = (null, null);
        _things.TrimExcess();
        _uses.TrimExcess();
    }

    /// <summary>Whether the element is being copied here already, so that copying it again would never end.</summary>
    public bool IsWithin(MarkupElement template)
    {
        for (Scope? at = this; at != null; at = at.User)
            if (at.Template == template) return true;
        return false;
    }
}
