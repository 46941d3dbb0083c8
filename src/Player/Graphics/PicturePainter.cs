using Engine;

namespace Player.Graphics;

/// <summary>
/// Fills the pictures of cameras that do not draw to the window, whenever something in them has moved; without a graphics
/// processor in every second frame.
/// </summary>
internal sealed class PicturePainter(Quality quality, CommonPrograms programs) : IDisposable
{
    private const int Samples = 4, SunSize = 512;

    private readonly Dictionary<CameraPicture, Place> _places = [];
    private StudioPass? _studio;

    private sealed class Place(int width, int height) : IDisposable
    {
        private readonly GlTexture _color = new(width, height, TextureKind.Color);

        public GlTarget Samples { get; } = new(width, height, PicturePainter.Samples);
        public GlTarget Target => field ??= new(_color, null);
        public MeshStore Meshes { get; } = new();
        public Dictionary<SceneMesh, Shown> Known { get; } = [];
        public Matrix4 ToClip { get; set; }

        public void Dispose()
        {
            foreach (IDisposable part in new IDisposable[] { Target, _color, Samples, Meshes }) part.Dispose();
        }
    }

    public void Draw()
    {
        if (quality.IsSlow && FrameTime.Frame % 2 > 0) return;
        for (int i = 0; i < SceneCamera.All.Count; i++)
            if (SceneCamera.All[i] is { Target: { } target } camera && target.Exists() && target.Figure.Exists()) Draw(camera, target);
        foreach ((CameraPicture picture, Place place) in _places)
        {
            if (picture.Exists()) continue;
            place.Dispose();
            _places.Remove(picture);
        }
    }

    private void Draw(SceneCamera camera, CameraPicture picture)
    {
        if (!_places.TryGetValue(picture, out Place? place)) _places[picture] = place = new(picture.Picture.Width, picture.Picture.Height);
        PassView view = new(camera.Projection * camera.View);
        if (!Look(picture.Figure, place) && view.ToClip.Equals(place.ToClip)) return;
        place.ToClip = view.ToClip;

        WorldPainter.ResetState();
        List<Item> items = [];
        foreach (Shown shown in place.Known.Values) items.AddRange(shown.Items);
        if (items.Count > 0)
        {
            Box all = items[0].Box;
            foreach (Item item in items) all = all.Including(item.Box.Min).Including(item.Box.Max);
            _studio ??= new(SunSize, programs);
            _studio.Light(items, all, view, camera.Transform.Rotation, picture.Light);
        }
        place.Samples.Use();
        _studio?.Draw(items, view);
        place.Samples.CopyTo(place.Target, Gl.ColorBit);
        StudioPass.Read(place.Target, picture.Picture);
    }

    /// <returns>Whether anything has changed.</returns>
    private static bool Look(SceneObject figure, Place place)
    {
        List<SceneMesh> parts = figure.GetAllInChildren<SceneMesh>();
        bool hasChanged = false;
        foreach (SceneMesh part in parts)
        {
            if (part.DrawnMesh is not { } mesh) continue;
            if (!place.Known.TryGetValue(part, out Shown? shown)) place.Known[part] = shown = new();
            hasChanged |= shown.Refresh(part, mesh, place.Meshes);
        }
        foreach (SceneMesh known in place.Known.Keys)
            if (!parts.Contains(known)) hasChanged |= place.Known.Remove(known);
        return hasChanged;
    }

    public void Dispose()
    {
        _studio?.Dispose();
        foreach (Place place in _places.Values) place.Dispose();
    }
}
