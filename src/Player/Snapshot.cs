using Engine;
using Player.Graphics;
using SkiaSharp;

namespace Player;

/// <summary>Writes what the player would see to a picture file. No display is needed.</summary>
internal static unsafe class Snapshot
{
    private const double Step = 1 / 60.0;

    public static void Save(Options options)
    {
        using OffscreenContext context = new();
        using GameSession session = new(options);
        Vector2Int size = options.Size ?? new(1080, 1920);
        Screen.Resize(size);
        using FramePainter painter = new(options.Quality == null ? Quality.High : session.Quality(Gl.Renderer));
        using GlTexture color = new(size.X, size.Y, TextureKind.Color);
        using GlTarget target = new(color, null);
        // Everything has stood up after two frames.
        for (double time = 0; time < Math.Max(options.Seconds, 2 * Step); time += Step) session.Run.Frame(Step);
        painter.Draw(target);
        Write(target, options.Picture!);
    }

    private static void Write(GlTarget target, string file)
    {
        using SKBitmap bitmap = new(target.Width, target.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        target.Use();
        Gl.PixelStore(Gl.PackAlignment, 4);
        Gl.PixelStore(Gl.PackRowLength, 0);
        Gl.ReadPixels(0, 0, target.Width, target.Height, Gl.Rgba, Gl.UnsignedByte, (void*)bitmap.GetPixels());
        using SKSurface upright = SKSurface.Create(bitmap.Info);
        upright.Canvas.Scale(1, -1, 0, target.Height / 2f);
        using SKImage image = SKImage.FromBitmap(bitmap);
        upright.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        using SKImage result = upright.Snapshot();
        using SKData data = result.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream stream = File.Create(file);
        data.SaveTo(stream);
    }
}
