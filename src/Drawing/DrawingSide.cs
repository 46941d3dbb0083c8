using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>What the engine needs of this side to measure texts, read and write pictures.</summary>
public static class DrawingSide
{
    /// <summary>Whoever opens a game calls it first, with or without a window. Once is enough for the process.</summary>
    public static void Install()
    {
        if (TextLayout.Shaper != null) return;
        // Without this it never uses what newer processors can do.
        SKGraphics.Init();
        // Texts that grow or shrink have letters of each size drawn. What it counts is a quarter of what they take.
        SKGraphics.SetFontCacheLimit(1 << 19);
        // The same holds for soft shadows. It would keep 32 MB of them, and of smaller versions of pictures.
        SKGraphics.SetResourceCacheTotalByteLimit(3 << 20);
        TextLayout.Shaper = new TextShaper();
        Picture.Reader = PictureReader.Read;
        Picture.Writer = PictureWriter.Write;
        Task.Run(LineBreaks.Prepare);
    }
}
