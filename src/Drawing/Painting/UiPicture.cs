using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>The interface as a picture file, without a window.</summary>
public static class UiPicture
{
    /// <summary>Draws all canvases of the loaded scenes, as large as the screen is.</summary>
    public static void Save(string file) => Save(Screen.Size, file, (painter, canvas) => painter.Draw(canvas));

    /// <summary>Draws one tree of the interface.</summary>
    public static void Save(UiRect root, Vector2Int size, string file) =>
        Save(size, file, (painter, canvas) => painter.Draw(canvas, size, root));

    private static void Save(Vector2Int size, string file, Action<UiPainter, SKCanvas> draw)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(size.X, size.Y));
        using UiPainter painter = new();
        draw(painter, surface.Canvas);
        using SKImage image = surface.Snapshot();
        PictureWriter.Save(image, file);
    }
}
