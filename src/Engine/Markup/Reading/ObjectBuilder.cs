namespace Engine;

/// <summary>Makes scene objects with their components and children.</summary>
internal sealed class ObjectBuilder(Loading loading)
{
    public static bool IsObject(string element) => element is "Object" or "Rect" or "Use";

    /// <summary>The object with all below it, outside every scene; null after a complaint.</summary>
    public SceneObject? Build(MarkupPiece piece, SceneObject? parent = null)
    {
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
        loading.Filler.Add(thing, piece);
        if (piece.Element.Text.Length > 0) loading.Report(piece.Place, $"{piece.Name} takes no text between its tags");
        foreach (MarkupPiece child in piece.Children())
        {
            if (IsObject(child.Name)) Build(child, thing);
            else if (child.Name != "Add") AddComponent(thing, child);
            else if (child.Find("at") is { } at) Extend(thing, at.Text, child);
            else loading.Report(child.Place, "<Add> needs at: the joint that it extends");
        }
        foreach ((string joint, MarkupPiece addition) in piece.OnJoints) Extend(thing, joint, addition);
        return thing;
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
        loading.Filler.Add(loading.Values.Read(new(component, known, piece), null));
    }
}
