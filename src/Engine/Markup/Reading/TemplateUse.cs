namespace Engine;

/// <summary>Reads a <c>&lt;Use&gt;</c>: finds its template and what it changes there.</summary>
internal sealed class TemplateUse
{
    private readonly Loading _loading;
    private readonly MarkupPiece _use;
    private readonly Changes _changes = new();

    private TemplateUse(Loading loading, MarkupPiece use) => (_loading, _use) = (loading, use);

    /// <summary>The template as it is to be built here; null after a complaint.</summary>
    public static MarkupPiece? Open(Loading loading, MarkupPiece use) => new TemplateUse(loading, use).Open();

    private MarkupPiece? Open()
    {
        if (_use.Find("template") is not { } name)
        {
            _loading.Report(_use.Place, "<Use> needs a template");
            return null;
        }
        FieldText text = new(_loading, name);
        if (_loading.References.FindElement(text) is not var (document, template)) return null;
        if (_use.Scope.IsWithin(template))
        {
            text.Complain($"\"{text.Text}\" would stand within itself");
            return null;
        }
        ReadValues();
        ReadChildren();
        if (_use.Scope.Changes is { } outer) TakeOn(outer);
        Scope scope = new(document)
        {
            User = _use.Scope,
            UserLine = _use.Element.Line,
            Template = template,
            Changes = _changes,
            Id = _use.IsCopiedRoot ? "" : _use.Element.Id,
            Name = _use.Id,
        };
        _loading.Copied.Add(scope);
        foreach (string id in _changes.Ids.Where(id => id.Length > 0).ToArray()) Match(id, template, scope, text.Text);
        if (scope.Id != null) _use.Scope.AddUse(scope.Id, scope);
        // What a template says of itself by its own id means the copy.
        if (_use.IsCopiedRoot && _use.Element.Id is { } own) _use.Scope.AddUse(own, scope);
        return new(template, scope);
    }

    private void ReadValues()
    {
        foreach (MarkupAttribute attribute in _use.Element.Attributes)
        {
            if (attribute.Name is "template" or "id") continue;
            // A copy of a template is none itself.
            if (attribute.Name == "isTemplate" && _use.IsCopiedRoot) continue;
            int dot = attribute.Name.LastIndexOf('.');
            Changes.Change change = _changes[dot < 0 ? "" : attribute.Name[..dot]];
            change.Place = new(attribute.Name[(dot + 1)..], attribute.Text, attribute.Line, _use.Scope);
            change.Values.Add(change.Place);
        }
    }

    private void ReadChildren()
    {
        foreach (MarkupElement element in _use.Element.Children)
        {
            MarkupPiece child = new(element, _use.Scope);
            string id = element.Find("at")?.Text ?? "";
            Changes.Change change = _changes[id];
            change.Place = child.Place;
            if (element.Name == "Add") change.Additions.Add(child);
            else if (element.Name == "Remove" && id.Length > 0) change.IsRemoved = true;
            else if (element.Name == "Remove") _loading.Report(child.Place, "<Remove> needs at: the id of what goes");
            else _loading.Report(child.Place, $"<Use> takes only <Add> and <Remove>, not {element}");
        }
    }

    /// <summary>Whoever copies the template that holds this copy can change things in here too.</summary>
    private void TakeOn(Changes outer)
    {
        foreach (string id in outer.Ids)
            if (IdInHere(id) is { } inner) _changes[inner].Take(outer[id]);
    }

    /// <summary>Null for an id that means something else.</summary>
    private string? IdInHere(string id)
    {
        // What the copy has added itself is no part of its template.
        if (_use.IsCopiedRoot) return id.Length > 0 && Knows(_use.Element, id) ? null : id;
        if (_use.Element.Id is not { } own || !id.StartsWith(own)) return null;
        return id.Length == own.Length ? "" : id[own.Length] == '.' ? id[(own.Length + 1)..] : null;
    }

    /// <summary>Finds out what an id means in the template.</summary>
    private void Match(string id, MarkupElement template, Scope scope, string name)
    {
        Changes.Change change = _changes[id], root = _changes[""];
        if (id == template.Id)
        {
            root.Take(change);
        }
        else if (template.Name == "Use" || Knows(template, id))
        {
            // In a copy of a copy, the one within goes on looking.
            if (change.IsRemoved && template.FindId(id) is { } removed) Forget(removed, scope);
        }
        else if (template.Name is "Object" or "Rect" && change.Additions.Count > 0)
        {
            // The joints of a model are known when it has been built.
            foreach (MarkupPiece addition in change.Additions) root.OnJoints.Add((id, addition));
        }
        else
        {
            _loading.Report(change.Place, $"\"{name}\" has no \"{id}\"{Nearest.Hint(id, IdsIn(template))}");
        }
    }

    /// <summary>References to what has been taken out lead to nothing.</summary>
    private static void Forget(MarkupElement removed, Scope scope)
    {
        if (removed.Id != null) scope.TryAdd(removed.Id, null);
        foreach (MarkupElement child in removed.Children) Forget(child, scope);
    }

    private static bool Knows(MarkupElement template, string id)
    {
        int dot = id.IndexOf('.');
        return template.FindId(dot < 0 ? id : id[..dot]) != null || HasJoint(template, id);
    }

    private static bool HasJoint(MarkupElement at, string path)
    {
        int slash = path.IndexOf('/');
        string name = slash < 0 ? path : path[..slash];
        MarkupElement? joint = Array.Find(at.Children, child => child.Name == "Joint" && child.Find("name")?.Text == name);
        return joint != null && (slash < 0 || HasJoint(joint, path[(slash + 1)..]));
    }

    private static IEnumerable<string> IdsIn(MarkupElement element) =>
        element.Children.SelectMany(IdsIn).Concat(element.Id == null ? [] : [element.Id]);
}
