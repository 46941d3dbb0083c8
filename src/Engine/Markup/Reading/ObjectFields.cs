/*
 * Applies the attributes of one object to it in the order of the list, so that a later one
 * overwrites an earlier one of the same name. The public Read holds back an inset until the others
 * are done; the private Read parses each text and sets the property, or leaves a bound one to
 * Bind. What fits no case ends in Refuse, which complains just about names that the object does
 * not know.
 */
namespace Engine;

/// <summary>Reads what an <c>&lt;Object&gt;</c> or <c>&lt;Rect&gt;</c> says about itself: its name and its place.</summary>
internal sealed class ObjectFields(Loading loading, SceneObject thing)
{
    /// <summary>
    /// A name in these lists needs a case in Read: without one it would reach Refuse, which keeps
    /// silent about known names. The lists also decide what ObjectBuilder.HandOn leaves on the
    /// object, so a new name here no longer reaches a component that has a member of that name.
    /// </summary>
    private static readonly string[] OfAll = ["id", "name", "active", "position", "rotation", "scale"];
    private static readonly string[] OfRects = [.. OfAll, "anchors", "pivot", "size", "inset"];

    public static bool Has(string name, bool isRect) => (isRect ? OfRects : OfAll).Contains(name);

    public void Read(List<Written> attributes)
    {
        // Without one a rectangle is as large as the space between its anchors.
        if (thing.UiRect is { } rect) rect.SizeDelta = default;
        // The last inset counts, and a size after it cancels it. With size, inset the inset wins;
        // with inset, size the size does.
        Written? inset = null;
        foreach (Written written in attributes)
        {
            if (written.Name == "inset" && thing.UiRect != null) inset = written;
            else Read(written);
            // A copy can have a size where its template has an inset.
            if (written.Name == "size") inset = null;
        }
        // An inset that can't be read leaves anchors and offsets as they are.
        if (inset is not { } last || !TryReadSides(last, out Vector4 sides)) return;
        // Without anchors the rectangle stretches over its whole parent first, so that the inset
        // counts from the parent's sides. In a parent of 200 by 100, the sides 10, 20, 30 and 40
        // give the offsets (10, 20) and (-30, -40), and so a size of 160 by 40.
        if (!attributes.Exists(static written => written.Name == "anchors")) thing.UiRect!.SetAnchors(Vector2.Zero, Vector2.One);
        // It counts from the pivot, wherever that is written.
        thing.UiRect!.SetOffsets(new(sides.X, sides.Y), new(-sides.Z, -sides.W));
    }

    private void Read(Written written)
    {
        UiRect? rect = thing.UiRect;
        // Has to come before the switch, whose cases would try to read the binding as a plain
        // value.
        if (BindingReader.IsSpecial(written.Text))
        {
            Bind(written);
            return;
        }
        // The guards do the parsing, so a text that can't be read falls through to Refuse like an
        // unknown name. The check of rect stands before TryRead: a position is then read as two
        // numbers for a rectangle and as three for another object, never as both.
        switch (written.Name)
        {
            // ObjectBuilder has used the id already, as the first name of the object; a name
            // attribute replaces that.
            case "id": break;
            case "name": thing.Name = BindingReader.Plain(written.Text); break;
            case "active" when TryRead(written, out bool active): thing.Active = active; break;
            case "rotation" when TryRead(written, out Vector3 angles): thing.Transform.LocalEulerAngles = angles; break;
            case "scale" when TryReadScale(written, out Vector3 scale): thing.Transform.LocalScale = scale; break;
            case "position" when rect == null && TryRead(written, out Vector3 place): thing.Transform.LocalPosition = place; break;
            case "position" when rect != null && TryRead(written, out Vector2 place): rect.AnchoredPosition = place; break;
            case "size" when rect != null && TryRead(written, out Vector2 size): rect.SizeDelta = size; break;
            case "pivot" when rect != null && TryRead(written, out Vector2 pivot): rect.Pivot = pivot; break;
            case "anchors" when rect != null && TryReadAnchors(written, out Vector4 anchors):
                rect.SetAnchors(new(anchors.X, anchors.Y), new(anchors.Z, anchors.W));
                break;
            default: Refuse(written); break;
        }
    }

    private void Bind(Written written)
    {
        // Finds the property to bind and its type. The cases for rectangles stand before the
        // general ones, since a UiRect is a Transform too and its position means AnchoredPosition.
        // The owner stays null for what has no single property here, such as anchors and inset.
        Transform place = thing.Transform;
        (EngineObject? owner, string property, Type type) = written.Name switch
        {
            "active" => (thing, nameof(SceneObject.Active), typeof(bool)),
            "name" => (thing, nameof(SceneObject.Name), typeof(string)),
            "position" when place is UiRect => (place, nameof(UiRect.AnchoredPosition), typeof(Vector2)),
            "position" => (place, nameof(Transform.LocalPosition), typeof(Vector3)),
            "rotation" => (place, nameof(Transform.LocalEulerAngles), typeof(Vector3)),
            "scale" => (place, nameof(Transform.LocalScale), typeof(Vector3)),
            "size" when place is UiRect => (place, nameof(UiRect.SizeDelta), typeof(Vector2)),
            "pivot" when place is UiRect => (place, nameof(UiRect.Pivot), typeof(Vector2)),
            _ => ((EngineObject?)null, "", typeof(object)),
        };
        // An inactive object reads nothing, so its parent does it.
        SceneObject? reader = written.Name == "active" ? thing.Parent : thing;
        if (owner == null && OfRects.Contains(written.Name)) loading.Report(written, $"{written.Name} can't be bound");
        else if (owner == null) Refuse(written);
        else if (reader == null) loading.Report(written, "active can't be bound on a root: while it is off, nobody reads the value");
        else loading.Bindings.Read(written, reader, new(owner, property), type);
    }

    private void Refuse(Written written)
    {
        // Called for unknown names and for known ones whose guard failed.
        bool isRect = thing.UiRect != null;
        // Known ones have complained already.
        if (Has(written.Name, isRect)) return;
        // The first hint that fits is taken: the name belongs to a rectangle, a component of this
        // object has it, or a similar name exists. Transforms are left out, as their fields are
        // written on the object itself.
        List<AuthoredClass> components = [.. thing.Components.Where(c => c is not Transform).Select(c => AuthoredClass.Of(c.GetType()))];
        string hint;
        if (OfRects.Contains(written.Name)) hint = "; that takes a <Rect>";
        else if (components.Find(c => c.Has(written.Name)) is { } owner) hint = $"; its {owner.Type.Name} has one";
        // Users of a template reach the components by the object's id too.
        else hint = Nearest.Hint(written.Name, (isRect ? OfRects : OfAll).Concat(components.SelectMany(c => c.Names)));
        loading.Report(written, $"{(isRect ? "Rect" : "Object")} has no field \"{written.Name}\"{hint}");
    }

    private bool TryRead<T>(Written written, out T value) where T : struct
    {
        // T needs a text form, or this throws. On failure the value is the default, and callers
        // must go by the result alone.
        bool isRead = TextForm.Of(typeof(T))!.TryRead(new(loading, written), out object? read);
        value = isRead ? (T)read! : default;
        return isRead;
    }

    /// <summary>Reads a scale. A single number grows all sides alike.</summary>
    private bool TryReadScale(Written written, out Vector3 scale)
    {
        Span<float> one = stackalloc float[1];
        // One number is tried first, and if that works, TryRead never sees the text. So 2 becomes
        // (2, 2, 2), while three numbers fail here and are read as a vector, which overwrites the
        // scale.
        bool isOne = NumbersForm.TryReadNumbers(written.Text, one);
        scale = new(one[0], one[0], one[0]);
        return isOne || TryRead(written, out scale);
    }

    /// <summary>Left, bottom, right, top; or one number for all.</summary>
    private bool TryReadSides(Written written, out Vector4 sides)
    {
        Span<float> one = stackalloc float[1];
        bool isOne = NumbersForm.TryReadNumbers(written.Text, one);
        sides = new(one[0], one[0], one[0], one[0]);
        return isOne || TryRead(written, out sides);
    }

    /// <summary>Left, bottom, right, top; or one point.</summary>
    private bool TryReadAnchors(Written written, out Vector4 anchors)
    {
        Span<float> point = stackalloc float[2];
        // A point stands for both corners: 0.5 and 1 become (0.5, 1, 0.5, 1), so the anchors
        // enclose no space and the size alone makes the rectangle large.
        bool isPoint = NumbersForm.TryReadNumbers(written.Text, point);
        anchors = new(point[0], point[1], point[0], point[1]);
        return isPoint || TryRead(written, out anchors);
    }
}
