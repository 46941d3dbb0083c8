namespace Engine;

/// <summary>
/// A picture of a model on clear ground. Whoever draws the world makes it when it is first shown, and it is kept; until then
/// it is clear.
/// </summary>
public sealed class ModelSprite : Sprite
{
    [RunState] private static readonly List<ModelSprite> Awaited = [];

    public Model? Model;

    /// <summary>How it holds its joints: a moment of this clip.</summary>
    public Clip? Pose;

    /// <summary>The moment, in seconds.</summary>
    public float Time;

    /// <summary>Degrees about the upright axis. At 0 its front looks at the viewer; if left out it stands as things in the world do.</summary>
    public float Turn = -45;

    /// <summary>How many degrees the viewer looks down; if left out as many as in the world.</summary>
    public float Above = 46;

    /// <summary>
    /// By how many degrees the sun has gone round to the viewer's side. 0 lights things as in the world, 65 suits faces.
    /// </summary>
    public float Light;

    /// <summary>Throws a soft shadow on the ground.</summary>
    public bool Shadow;

    /// <summary>How much of the world the picture is high; if left out, the whole model fits.</summary>
    public float High;

    /// <summary>Where in the model the middle of the picture is, if <see cref="High"/> is given.</summary>
    public Vector3 Middle;

    private Picture? _picture;
    private float _scale;
    private int _shownIn;

    public ModelSprite() => Size = new(400, 400);

    /// <summary>The picture, as fine as the screen; made anew when that becomes much finer.</summary>
    public override Picture Picture
    {
        get
        {
            float scale = Math.Min(Screen.Scale, 1);
            if (_picture != null && scale < _scale * 1.25f) return _picture;
            _scale = scale;
            _shownIn = FrameTime.Frame;
            Awaited.Add(this);
            return _picture = new((int)MathF.Ceiling(Size.X * scale), (int)MathF.Ceiling(Size.Y * scale));
        }
    }

    /// <summary>Some have been shown that have no picture yet.</summary>
    public static bool AreAwaited => Awaited.Count > 0;

    /// <summary>The next of them: what was shown last is looked at, and the rest may have gone. Null if there is none.</summary>
    public static ModelSprite? TakeAwaited()
    {
        ModelSprite? next = Awaited.MaxBy(static sprite => sprite._shownIn);
        if (next != null) Awaited.Remove(next);
        return next;
    }

    /// <summary>The model in its pose, outside any scene. The viewer looks along z.</summary>
    public SceneObject MakeFigure()
    {
        SceneObject figure = SceneObject.NewTemplate(Name);
        figure.Add<SceneModel>().Model = Model;
        Pose?.Show(figure, Time);
        figure.Transform.LocalRotation = Quaternion.Euler(0, 180 + Turn, 0) * figure.Transform.LocalRotation;
        return figure;
    }
}
