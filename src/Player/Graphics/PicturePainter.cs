using Engine;

namespace Player.Graphics;

/// <summary>Fills the pictures of cameras that do not draw to the window.</summary>
internal sealed class PicturePainter(StudioPrograms programs) : IDisposable
{
    private const int Samples = 4, SunSize = 512;

    private readonly Dictionary<CameraPicture, Place> _places = [];
    private readonly StudioPass _studio = new(SunSize, programs);

    private sealed class Place(int width, int height) : IDisposable
    {
        private readonly GlTexture _color = new(width, height, TextureKind.Color);

        public GlTarget Samples { get; } = new(width, height, PicturePainter.Samples);
        public GlTarget Target => field ??= new(_color, null);
        public MeshStore Meshes { get; } = new();

        public void Dispose()
        {
            foreach (IDisposable part in new IDisposable[] { Target, _color, Samples, Meshes }) part.Dispose();
        }
    }

    /// <param name="toCamera">From a view along z to that of the camera.</param>
    public void Draw(CameraPicture picture, List<Glimpse> figure, PassView view, Quaternion toCamera)
    {
        WorldPainter.ResetState();
        if (!_places.TryGetValue(picture, out Place? place)) _places[picture] = place = new(picture.Picture.Width, picture.Picture.Height);
        List<Item> items = Glimpse.Items(figure, place.Meshes);
        if (items.Count > 0)
        {
            Box all = items[0].Box;
            foreach (Item item in items) all = all.Including(item.Box.Min).Including(item.Box.Max);
            _studio.Light(items, all, view, toCamera, picture.Light);
        }
        place.Samples.Use();
        _studio.Draw(items, view);
        place.Samples.CopyTo(place.Target, Gl.ColorBit);
        StudioPass.Read(place.Target, picture.Picture);
    }

    /// <summary>Lets go of what belongs to pictures that are gone.</summary>
    public void Tidy()
    {
        foreach ((CameraPicture picture, Place place) in _places)
        {
            if (picture.Exists()) continue;
            place.Dispose();
            _places.Remove(picture);
        }
    }

    public void Dispose()
    {
        _studio.Dispose();
        foreach (Place place in _places.Values) place.Dispose();
    }
}
