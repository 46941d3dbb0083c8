namespace Engine;

/// <summary>An element that nobody has built yet, and its file.</summary>
internal readonly record struct ElementPlace(MarkupDocument Document, MarkupElement Element)
{
    /// <summary>Whether it will be of some class, or an object with a component of it.</summary>
    public bool IsOf(Type type, Loading loading)
    {
        if (Element.Name == "Use" && Template(loading) is { } template && template.IsOf(type, loading)) return true;
        if (Element.Name is "Object" or "Rect" && (type.IsAssignableFrom(typeof(SceneObject)) || typeof(Transform).IsAssignableFrom(type)))
            return true;
        if (ClassNames.All(Element.Name, type).Count > 0) return true;
        return typeof(SceneComponent).IsAssignableFrom(type) && HasComponent(Element, type);
    }

    /// <summary>What a path leads to in the copy that a <c>&lt;Use&gt;</c> makes: the <c>title</c> of <c>gold.title</c>.</summary>
    public ElementPlace? Follow(string path, Loading loading)
    {
        if (Element.Name != "Use" || Template(loading) is not { } template) return null;
        int dot = path.IndexOf('.');
        if (template.Element.FindId(dot < 0 ? path : path[..dot]) is not { } element) return template.Follow(path, loading);
        ElementPlace place = template with { Element = element };
        return dot < 0 ? place : place.Follow(path[(dot + 1)..], loading);
    }

    private static bool HasComponent(MarkupElement element, Type type) =>
        Array.Exists(element.Children, child => ClassNames.Find(child.Name, type) != null || child.Name == "Add" && HasComponent(child, type));

    private ElementPlace? Template(Loading loading) => Element.Find("template") is { } template
        ? loading.References.FindElement(new(loading, new(template.Name, template.Text, template.Line, new(Document))))
        : null;
}
