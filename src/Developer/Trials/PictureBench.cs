using Engine;
using OstrelExtra.Textures;

namespace OstrelExtra;

/// <summary>Lets fingers work on a picture: some wipe over it until it is covered, others stir it.</summary>
public sealed class PictureBench : SceneComponent, IPointerDown, IDrag
{
    private const int Side = 96;

    [Needed] public UiImage image = null!;

    /// <summary>Stirs a pattern in place of covering a clear ground.</summary>
    public bool stirs;

    /// <summary>How much is covered, from 0 to 1 when it is enough.</summary>
    public DesignerEvent<float> onRatio = new();

    private TextureMask? _mask;
    private TextureLiquify? _liquify;

    public void Touch(float x, float y)
    {
        if (stirs)
        {
            _liquify!.TwirlNormalized(x, y, 0.2f, 20);
            return;
        }
        for (int i = -8; i <= 8; i++)
            for (int j = -8; j <= 8; j++)
                if (i * i + j * j < 64 && _mask!.GetIndex((int)(x * Side) + i, (int)(y * Side) + j, out int pixel)) _mask.Mask(pixel, 1);
        onRatio.Invoke(_mask!.doneRatio);
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => Touch(e);

    void IDrag.OnDrag(PointerEvent e) => Touch(e);

    protected override void OnCreated()
    {
        Picture picture;
        if (stirs)
        {
            picture = new(Side, Side);
            for (int x = 0; x < Side; x++)
                for (int y = 0; y < Side; y++) picture[x, y] = (x / 12 + y / 12) % 2 == 0 ? Color.White : new(0.9f, 0.5f, 0.2f);
            _liquify = new(picture) { ColorBlending = true };
        }
        else
        {
            _mask = new(Side, Side, 0.5f);
            picture = _mask.Tex;
        }
        image.Sprite = new(picture);
        Touch(0.5f, 0.5f);
        Touch(0.6f, 0.5f);
    }

    private void Touch(PointerEvent e)
    {
        Rect area = image.UiRect!.Rect;
        Vector2 place = (image.UiRect.PointFromScreen(e.Position) - area.Min) / area.Size;
        Touch(place.X, place.Y);
    }
}
