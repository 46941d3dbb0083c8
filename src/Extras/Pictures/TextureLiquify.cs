using Engine;
using KZRA.Core;

namespace OstrelExtra.Textures;

/// <summary>Stirs the pixels of a picture.</summary>
public sealed class TextureLiquify(Picture picture)
{
    // What a twirl reads, while it writes into the picture. The next one of the same size uses it again.
    private Color[,] _square = new Color[0, 0];

    /// <summary>Mixes neighbouring pixels in place of taking the nearest one.</summary>
    public bool ColorBlending { get; set; }

    /// <summary>Turns a disc about its centre: there by the whole angle, at the rim not at all.</summary>
    /// <param name="r">In pixels.</param>
    /// <param name="twirl0">In degrees, clockwise.</param>
    public void Twirl(int x0, int y0, int r, float twirl0)
    {
        if (twirl0 == 0) return;
        ReadSquare(x0 - r, y0 - r, 2 * r + 1);
        for (int x = Math.Max(x0 - r, 0); x <= Math.Min(x0 + r, picture.Width - 1); x++)
        {
            for (int y = Math.Max(y0 - r, 0); y <= Math.Min(y0 + r, picture.Height - 1); y++)
            {
                Vector2 fromCentre = new(x - x0 + 0.5f, y - y0 + 0.5f);
                float part = fromCentre.LengthSquared / (r * r);
                if (part >= 1) continue;
                Vector2 source = fromCentre.Rotate((1 - part) * twirl0) + new Vector2(r, r);
                if ((ColorBlending ? Blended(source) : ColorAt((int)source.X, (int)source.Y)) is { } color) picture[x, y] = color;
            }
        }
    }

    /// <param name="x0">As a part of the width.</param>
    /// <param name="y0">As a part of the height.</param>
    /// <param name="r">As a part of both sides' mean.</param>
    public void TwirlNormalized(float x0, float y0, float r, float twirl0) => Twirl(
        (int)MathF.Floor(picture.Width * x0), (int)MathF.Floor(picture.Height * y0),
        (int)MathF.Floor((picture.Width + picture.Height) * r / 2), twirl0);

    /// <summary>Beyond the picture, its edge goes on.</summary>
    private void ReadSquare(int left, int bottom, int side)
    {
        if (_square.GetLength(0) != side) _square = new Color[side, side];
        for (int x = 0; x < side; x++)
            for (int y = 0; y < side; y++)
                _square[x, y] = picture[Math.Clamp(left + x, 0, picture.Width - 1), Math.Clamp(bottom + y, 0, picture.Height - 1)];
    }

    private Color? ColorAt(int x, int y) =>
        x >= 0 && y >= 0 && x < _square.GetLength(0) && y < _square.GetLength(1) ? _square[x, y] : null;

    /// <summary>With the neighbours that the place leans to, the more, the nearer it comes to them.</summary>
    private Color? Blended(Vector2 place)
    {
        int x = (int)place.X, y = (int)place.Y;
        if (ColorAt(x, y) is not { } color) return null;
        float total = 1, leanX = place.X - x - 0.5f, leanY = place.Y - y - 0.5f;
        Add(ColorAt(x + MathF.Sign(leanX), y), MathF.Abs(leanX) * 2);
        Add(ColorAt(x, y + MathF.Sign(leanY)), MathF.Abs(leanY) * 2);
        return color * (1 / total);

        void Add(Color? neighbour, float weight)
        {
            if (neighbour is not { } other) return;
            color += other * weight;
            total += weight;
        }
    }
}
