using Engine;

namespace Player;

/// <summary>Shows a template, a model or an icon alone on plain ground.</summary>
internal static class Stage
{
    private static readonly Vector2 WholeScreen = new(1080, 1920);
    private static readonly Color Ground = Color.FromBytes(0xDC, 0xD3, 0xC6);

    /// <summary>Puts something from the content folder onto the stage, by its name or its address.</summary>
    /// <returns>Its rectangle, if it belongs to the interface.</returns>
    /// <exception cref="FileNotFoundException">There is nothing at that address.</exception>
    public static UiRect? Show(string address)
    {
        bool isName = !address.AsSpan().ContainsAny('/', '#');
        switch (isName ? Assets.Find<EngineObject>(address) : Assets.Load<EngineObject>(address))
        {
            case SceneObject { UiRect: not null } template:
                return Frame(template.Clone());
            case SceneObject template:
                Light(template.Clone());
                return null;
            case Model model:
                SceneObject thing = new(model.Name);
                thing.Add<SceneModel>().Model = model;
                Light(thing);
                return null;
            case Sprite sprite:
                SceneObject picture = SceneObject.NewRect(sprite.Name);
                picture.Add<UiImage>().Sprite = sprite;
                picture.UiRect!.SetSize(sprite.Size * (400 / MathF.Max(sprite.Size.X, sprite.Size.Y)));
                return Frame(picture);
            default:
                string hint = isName ? Nearest.Hint(address, Assets.Names) : "";
                throw new FileNotFoundException($"There is neither a scene nor anything to be shown called \"{address}\"{hint}");
        }
    }

    /// <summary>A sheet of paper a little larger than the thing itself.</summary>
    private static UiRect Frame(SceneObject thing)
    {
        SceneObject screen = SceneObject.NewRect("stage");
        screen.Add<UiCanvas>();
        SceneObject paper = SceneObject.NewRect("paper", screen);
        paper.Add<UiImage>().Color = Ground;
        UiRect rect = thing.UiRect!;
        rect.SetParent(paper.Transform, keepWorldPlace: false);
        rect.SetAnchors(new(0.5f, 0.5f), new(0.5f, 0.5f));
        // What fills its parent gets a whole screen.
        if (rect.Size.X <= 0 || rect.Size.Y <= 0) rect.SetSize(WholeScreen);
        rect.AnchoredPosition = (rect.Pivot - new Vector2(0.5f, 0.5f)) * rect.Size;
        paper.UiRect!.SetSize(rect.Size + new Vector2(96, 96));
        return paper.UiRect;
    }

    /// <summary>Turns the front of a thing to the camera, which comes as close as it can.</summary>
    private static void Light(SceneObject thing)
    {
        thing.Transform.LocalEulerAngles = new(0, 180, 0);
        List<SceneRenderer> shown = thing.GetAllInChildren<SceneRenderer>();
        SceneObject ground = new("ground");
        Model.Box plain = new() { At = new(0, -1, 0), Size = new(1000, 1, 1000), Color = Ground };
        ground.Add<SceneModel>().Model = new() { Vary = 0, Shapes = [plain] };
        SceneObject eye = new("eye");
        eye.Transform.LocalEulerAngles = new(46, 45, 0);
        SceneCamera camera = eye.Add<SceneCamera>();
        Box? seen = null;
        foreach (SceneRenderer part in shown)
        {
            Box box = part.LocalBox.Mapped(camera.View * part.Transform.ToWorld);
            seen = seen?.Including(box) ?? box;
        }
        if (seen is not { } all) return;
        eye.Transform.Position = eye.Transform.Rotation * (all.Center - new Vector3(0, 0, 300));
        camera.HalfHeight = MathF.Max(all.Extents.Y, all.Extents.X / camera.Aspect) * 1.2f;
    }
}
