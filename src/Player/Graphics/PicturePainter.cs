using Engine;

namespace Player.Graphics;

/// <summary>Fills the pictures of cameras that do not draw to the window.</summary>
internal sealed unsafe class PicturePainter : IDisposable
{
    private readonly Dictionary<CameraPicture, Place> _places = [];

    private readonly record struct Place(WorldPainter Painter, GlTexture Color, GlTarget Target)
    {
        public void Dispose()
        {
            Painter.Dispose();
            Target.Dispose();
            Color.Dispose();
        }
    }

    public void Draw()
    {
        for (int i = 0; i < SceneCamera.All.Count; i++)
            if (SceneCamera.All[i] is { Target: { } target } camera && target.Exists()) Draw(camera, target);
        foreach ((CameraPicture picture, Place place) in _places)
        {
            if (picture.Exists()) continue;
            place.Dispose();
            _places.Remove(picture);
        }
    }

    private void Draw(SceneCamera camera, CameraPicture picture)
    {
        if (!_places.TryGetValue(picture, out Place place))
        {
            GlTexture color = new(picture.Width, picture.Height, TextureKind.Color);
            _places[picture] = place = new(new(Quality.Low), color, new(color, null));
        }
        place.Painter.Draw(camera, new(picture.Width, picture.Height), place.Target);
        place.Target.Read(picture.Pixels);
        picture.Refresh();
    }

    public void Dispose()
    {
        foreach (Place place in _places.Values) place.Dispose();
    }
}
