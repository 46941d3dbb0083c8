namespace Engine;

/// <summary>One act of loading: a file with all that it refers to. Either everything in it is right, or nothing opens.</summary>
internal sealed class Loading
{
    private readonly Dictionary<string, ContentFile> _opened = [];
    private readonly List<AuthoredAsset> _assets = [];

    public Loading()
    {
        References = new(this);
        Joints = new(this);
        Filler = new(this);
        Values = new(this);
        Objects = new(this);
        Bindings = new(this);
    }

    public List<MarkupError> Errors { get; } = [];
    public References References { get; }
    public Joints Joints { get; }
    public Filler Filler { get; }
    public ValueBuilder Values { get; }
    public ObjectBuilder Objects { get; }
    public BindingReader Bindings { get; }

    /// <summary>The scopes of all used templates.</summary>
    public List<Scope> Copied { get; } = [];

    public void Report(Written place, string text) => Errors.Add(new(place.Scope.Document.File, place.Line, text));

    /// <summary>The text of a file that another one names; null after a complaint.</summary>
    public MarkupDocument? Read(FieldText from, string file)
    {
        int complaints = Errors.Count;
        MarkupDocument? document = Read(file);
        if (document == null && Errors.Count == complaints)
            from.Complain($"{from.Field} names the file \"{file}\", which is not there{Nearest.Hint(file, ContentFolder.Files)}");
        return document;
    }

    /// <summary>The text of a file; null if there is none, or after a complaint.</summary>
    public MarkupDocument? Read(string file)
    {
        try
        {
            return ContentStore.Read(file);
        }
        catch (MarkupException failure)
        {
            Errors.AddRange(failure.Errors);
            return null;
        }
    }

    /// <summary>A file with its templates and assets; null after a complaint.</summary>
    public ContentFile? Open(FieldText from, string file)
    {
        if (ContentStore.FindOpen(file) is { } known || _opened.TryGetValue(file, out known)) return known;
        return Read(from, file) is { } document ? Open(document) : null;
    }

    public ContentFile Open(MarkupDocument document)
    {
        if (ContentStore.FindOpen(document.File) is { } known || _opened.TryGetValue(document.File, out known)) return known;
        ContentFile file = new(document);
        _opened[document.File] = file;
        for (int i = 0; i < document.Parts.Count; i++)
        {
            MarkupElement element = document.Parts[i];
            if (element.Name == "Scene") continue;
            bool isTemplate = element.Name is "Object" or "Rect";
            if (BuildPart(new(element, isTemplate ? Scope.ForPart(document, file.Scope) : file.Scope)) is not { } part) continue;
            file.Add(i, part);
            if (isTemplate) Register(new(element, file.Scope), part);
        }
        return file;
    }

    /// <summary>The ids of a whole file.</summary>
    public Scope ScopeOf(MarkupDocument document) => Open(document).Scope;

    /// <summary>The root objects of a scene, which stand in none yet.</summary>
    public List<SceneObject> OpenScene(MarkupDocument document, MarkupElement scene)
    {
        Open(document);
        MarkupPiece piece = new(scene, Scope.ForPart(document));
        List<SceneObject> roots = [];
        foreach (MarkupPiece child in piece.Children())
            if (Objects.Build(child) is { } root) roots.Add(root);
        return roots;
    }

    /// <summary>Fills everything in and keeps the opened files for the run.</summary>
    /// <exception cref="MarkupException">There are errors. Nothing has been opened.</exception>
    public void Finish()
    {
        Filler.Fill();
        ThrowErrors();
        Filler.Finish();
        Bindings.Finish();
        Joints.Check();
        ThrowErrors();
        foreach (ContentFile file in _opened.Values) ContentStore.Keep(file);
        foreach (Scope copy in Copied) copy.Rest();
        foreach (AuthoredAsset asset in _assets) asset.OnRead();
    }

    /// <summary>Makes a thing known by its id.</summary>
    public void Register(MarkupPiece piece, object thing)
    {
        if (piece.Element.Id is not { } id) return;
        // In plain values an id is a field like others.
        if (!piece.Scope.TryAdd(id, thing) && thing is EngineObject)
            Report(piece.Place, $"the id \"{id}\" is taken by another element of this {(piece.Scope.IsPart ? "part" : "file")}");
    }

    /// <summary>Gives an asset its name, its key and its place in the file.</summary>
    public void AddAsset(AuthoredAsset asset, MarkupPiece piece, AuthoredAsset? within)
    {
        _assets.Add(asset);
        MarkupDocument home = piece.Scope.Home.Document;
        string? id = piece.IsCopiedRoot ? piece.Scope.FullIdOf(null) : piece.Element.Id is { } own ? piece.Scope.FullIdOf(own) : null;
        asset.Name = id ?? home.ShortName;
        asset.WrittenIn = home.File;
        asset.IsTemplate = within?.IsTemplate == true || piece.Find("isTemplate")?.Text == "true";
        if (AuthoredClass.Of(asset.GetType()).Key is { } key) SetKey(asset, key, piece, home, id);
        // What stands in a scene comes and goes with it.
        if (Open(home) is var file && file.Scope == piece.Scope.Home) file.Assets.Add(asset);
    }

    private void SetKey(AuthoredAsset asset, AuthoredMember key, MarkupPiece piece, MarkupDocument home, string? id)
    {
        if (piece.Find(key.Name) is { Scope.IsCopy: false } stated)
        {
            // It is written with all other fields.
            asset.StatesKey = true;
            if (piece.IsCopiedRoot) piece.Scope.StateKey(stated.Text);
            return;
        }
        string? own = piece.IsCopiedRoot ? null : piece.Element.Id;
        string? within = piece.IsCopiedRoot || own != null ? piece.Scope.KeyWithin(own) : null;
        asset.StatesKey = within != null;
        if ((within ?? (id != null ? $"{home.File}#{id}" : piece.Element == home.Root ? home.File : null)) is { } known) key.Set(asset, known);
        else Report(piece.Place, $"{piece.Name} needs an id or {key.Name}: save files know it by that");
    }

    /// <summary>A template or an asset; null after a complaint.</summary>
    private object? BuildPart(MarkupPiece piece)
    {
        if (piece.Name is "Object" or "Rect") return Objects.Build(piece);
        if (piece.Name == "Use")
        {
            object? copy = TemplateUse.Open(this, piece) is { } template ? BuildPart(template) : null;
            if (copy != null) Register(piece, copy);
            return copy;
        }
        if (Values.Build(piece, typeof(AuthoredAsset), "") is not { } draft) return null;
        Filler.Add(draft);
        return draft.Thing;
    }

    private void ThrowErrors()
    {
        if (Errors.Count == 0) return;
        // A mistake in a template turns up again in every copy.
        throw new MarkupException([.. Errors.Distinct().OrderBy(e => e.File, StringComparer.Ordinal).ThenBy(e => e.Line)]);
    }
}
