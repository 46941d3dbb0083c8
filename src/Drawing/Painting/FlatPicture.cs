using Engine;

namespace Drawing;

/// <summary>Something flat as pixels, to be shown on a rectangle in the world.</summary>
/// <param name="Place">The rectangle in the object's own space.</param>
/// <param name="Pixels">Red, green, blue and alpha, from the upper left; the colours are already multiplied by alpha.</param>
public sealed record FlatPicture(Rect Place, int Width, int Height, byte[] Pixels);
