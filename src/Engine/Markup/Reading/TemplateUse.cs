namespace Engine;

/// <summary>Reads a <c>&lt;Use&gt;</c>: finds its template and what it changes there.</summary>
internal sealed class TemplateUse(Loading loading, MarkupPiece use)
{
    private readonly Changes _changes = new();

    /// <summary>The template as it is to be built here; null after a complaint.</summary>
    public static MarkupPiece? Open(Loading loading, MarkupPiece use) => new TemplateUse(loading, use).Open();

    private MarkupPiece? Open()
    {
        if (use.Find("template") is not { } name)
        {
            loading.Report(use.Place, "<Use> needs a template");
            return null;
        }
        FieldText text = new(loading, name);
        if (!loading.References.TryFindElement(text, out MarkupDocument? document, out MarkupElement? template)) return null;
        if (use.Scope.IsWithin(template))
        {
            text.Complain($"\"{text.Text}\" would stand within itself");
            return null;
        }
        ReadValues();
        ReadChildren(template);
        if (use.Scope.Changes is { } outer) TakeOn(outer);
        Scope scope = new(document)
        {
            User = use.Scope,
            Template = template,
            Changes = _changes,
            Id = use.IsCopiedRoot ? "" : use.Element.Id,
            Name = use.Id,
        };
        Check(template, scope, text.Text);
        if (use.IsCopiedRoot) use.Scope.AddUse("", scope);
        else if (use.Element.Id is { } id) use.Scope.AddUse(id, scope);
        return new(template, scope);
    }

    private void ReadValues()
    {
        foreach (Written value in use.Attributes())
        {
            if (value.Name is "template" or "id") continue;
            int dot = value.Name.LastIndexOf('.');
            Changes.Change change = _changes[dot < 0 ? "" : value.Name[..dot]];
            change.Values.Add(value with { Name = value.Name[(dot + 1)..] });
            change.Place = value;
        }
    }

    private void ReadChildren(MarkupElement template)
    {
        foreach (MarkupPiece child in use.Children())
        {
            if (!use.Element.Children.Contains(child.Element))
            {
                // Added by whoever copies this copy.
                _changes[""].Added.Add(child);
                continue;
            }
            Written at = child.Find("at") ?? child.Place;
            if (child.Name is not ("Add" or "Remove") || child.Name == "Remove" && at.Text.Length == 0)
            {
                loading.Report(child.Place, child.Name == "Remove" ? "<Remove> needs at" : $"<Use> takes only <Add> and <Remove>, not {child.Element}");
                continue;
            }
            Changes.Change change = _changes[at.Text];
            change.Place = at;
            if (child.Name == "Remove") change.IsRemoved = true;
            // What is no id of an object is a joint of its model, which comes later.
            else if (at.Text.Length > 0 && template.Name is "Object" or "Rect" && !Knows(template, at.Text)) MoveToJoint(child);
            else change.Added.AddRange(child.Children());
        }

        void MoveToJoint(MarkupPiece addition)
        {
            _changes.Remove(addition.Find("at")!.Value.Text);
            _changes[""].Added.Add(addition);
        }
    }

    /// <summary>Whoever copies the template that holds this copy can change things in here too.</summary>
    private void TakeOn(Changes outer)
    {
        string start = $"{use.Element.Id}.";
        foreach ((string id, Changes.Change change) in outer.All)
        {
            if (use.IsCopiedRoot && id.Length > 0 && !Knows(use.Element, id)) _changes[id].Take(change);
            else if (!use.IsCopiedRoot && use.Element.Id != null && id.StartsWith(start)) _changes[id[start.Length..]].Take(change);
        }
    }

    private void Check(MarkupElement template, Scope scope, string name)
    {
        foreach ((string id, Changes.Change change) in _changes.All)
        {
            if (id.Length == 0) continue;
            if (change.IsRemoved && template.FindId(id) is { } removed) Forget(removed, scope);
            // Ids of a template that is a copy itself are found when that one opens.
            if (template.Name == "Use" || Knows(template, id)) continue;
            loading.Report(change.Place, $"\"{name}\" has no \"{id}\"{Nearest.Hint(id, IdsIn(template))}");
        }
    }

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
        foreach (MarkupElement child in at.Children)
            if (child.Name == "Joint" && child.Find("name")?.Text == name && (slash < 0 || HasJoint(child, path[(slash + 1)..]))) return true;
        return false;
    }

    private static IEnumerable<string> IdsIn(MarkupElement element) =>
        element.Children.SelectMany(IdsIn).Concat(element.Id == null ? [] : [element.Id]);
}
