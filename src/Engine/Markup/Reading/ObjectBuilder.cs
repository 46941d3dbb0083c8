/*
 * Turns a piece of markup into a tree of scene objects, depth first: Build makes the object, hangs
 * it under its parent and then goes through its children, which become further objects, components
 * or additions to the joints of a model. A Use is opened as a template first and then built like
 * any other piece. Attributes and the drafts of components go to loading.Filler. A bad piece is
 * reported and left out, while its siblings are still built.
 */
namespace Engine;

/// <summary>Makes scene objects with their components and children.</summary>
internal sealed class ObjectBuilder(Loading loading)
{
    public static bool IsObject(string element) => element is "Object" or "Rect" or "Use";

    /// <summary>The object with all below it, outside every scene; null after a complaint.</summary>
    public SceneObject? Build(MarkupPiece piece, SceneObject? parent = null)
    {
        // The template comes back as a piece with a scope of its own, so the same method builds
        // it, even if it is a Use again. The recursive call registers the copy for the template's
        // piece, and this branch registers it once more for the Use, in the user's scope.
        if (piece.Name == "Use")
        {
            if (TemplateUse.Open(loading, piece) is not { } template) return null;
            SceneObject? copy = Build(template, parent);
            if (copy != null) loading.Register(piece, copy);
            return copy;
        }
        if (piece.Name is not ("Object" or "Rect"))
        {
            loading.Report(piece.Place, $"an <Object> or <Rect> is expected here, not {piece.Element}");
            return null;
        }
        SceneObject thing = SceneObject.NewTemplate(piece.Id ?? "", asRect: piece.Name == "Rect");
        parent?.Transform.Adopt(thing.Transform);
        loading.Register(piece, thing);
        List<Written> attributes = piece.Attributes();
        List<MarkupPiece> children = piece.Children();
        // Has to run before the filler gets the attributes and before the loop below, since it
        // takes entries out of the one list and replaces pieces in the other.
        HandOn(attributes, children, piece);
        loading.Filler.Add(thing, attributes);
        if (piece.Element.Text.Length > 0) loading.Report(piece.Place, $"{piece.Name} takes no text between its tags");
        foreach (MarkupPiece child in children)
        {
            if (IsObject(child.Name)) Build(child, thing);
            else if (child.Name != "Add") AddComponent(thing, child);
            else if (child.Find("at") is { } at) Extend(thing, at.Text, child);
            else loading.Report(child.Place, "<Add> needs at: the joint that it extends");
        }
        // These come from users of the template, for ids that TemplateUse.Match took for joints.
        // By now the object's own components have been added, its model among them.
        foreach ((string joint, MarkupPiece addition) in piece.OnJoints) Extend(thing, joint, addition);
        return thing;
    }

    /// <summary>
    /// Whoever changes a template can write <c>title.text</c> for the label on the object <c>title</c>: what the object
    /// does not have itself goes to the first component that has it.
    /// </summary>
    private static void HandOn(List<Written> attributes, List<MarkupPiece> children, MarkupPiece piece)
    {
        // Goes backwards, because RemoveAt moves the entries behind i.
        for (int i = attributes.Count - 1; i >= 0; i--)
        {
            Written written = attributes[i];
            // What the template wrote itself stays here, and so does a field of the object. If a
            // user writes title.text, then text is neither of these and moves to a component. If
            // no component takes it, it stays in the list.
            if (written.Scope == piece.Scope || ObjectFields.Has(written.Name, piece.Name == "Rect")) continue;
            if (TryHandOn(written, children)) attributes.RemoveAt(i);
        }
    }

    private static bool TryHandOn(Written written, List<MarkupPiece> children)
    {
        // Just the direct children that name a component class count, in the order in which they
        // are written. The piece with the added attribute takes the old one's place in the list,
        // so Build passes it to AddComponent.
        int owner = children.FindIndex(child =>
            ClassNames.Find(child.Name, typeof(SceneComponent)) is { } type && AuthoredClass.Of(type).Has(written.Name));
        if (owner >= 0) children[owner] = children[owner].With(written);
        return owner >= 0;
    }

    /// <summary>Hangs something on a joint of the object's model.</summary>
    private void Extend(SceneObject thing, string path, MarkupPiece addition)
    {
        SceneObject joint = loading.Joints.Get(thing, path, addition.Place);
        foreach (MarkupPiece child in addition.Children())
        {
            if (IsObject(child.Name)) Build(child, joint);
            else AddComponent(joint, child);
        }
    }

    private void AddComponent(SceneObject thing, MarkupPiece piece)
    {
        Type? type = ClassNames.Find(piece.Name, typeof(SceneComponent));
        if (type == null)
        {
            loading.Report(piece.Place, "an object takes components; " + ClassNames.Complaint(piece.Name, typeof(SceneComponent)));
            return;
        }
        SceneComponent component = thing.AddQuietly(type);
        AuthoredClass known = AuthoredClass.Of(type);
        known.FillLists(component);
        loading.Register(piece, component);
        // A component is written in no asset, so there is none to pass as the surrounding one.
        loading.Filler.Add(loading.Values.Read(new(component, known, piece), null));
    }
}
