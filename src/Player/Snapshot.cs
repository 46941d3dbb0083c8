using Engine;
using Player.Graphics;
using SkiaSharp;

namespace Player;

/// <summary>Writes what the player would see to a picture file. No display is needed.</summary>
internal static class Snapshot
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
        byte[] pixels = new byte[target.Width * target.Height * 4];
        target.Read(pixels);
        SKImageInfo info = new(target.Width, target.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using SKImage image = SKImage.FromPixelCopy(info, pixels);
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream stream = File.Create(file);
        data.SaveTo(stream);
    }
}
