using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>
/// Images that take long to make, by what they show. They are made beside the game. When they fill too much memory, those go that
/// nobody wanted lately.
/// </summary>
internal sealed class KeptImages<TLook>(Func<TLook, SKSizeI> sizeOf, Action<SKCanvas, TLook> draw) : IDisposable
    where TLook : notnull
{
    /// <summary>How many pixels the images wanted lately may have, and as many the older ones: enough for what fills a screen.</summary>
    private static int MostPixels => Math.Max(Screen.Width * Screen.Height, 500_000);

    /// <summary>What a look takes that has no image.</summary>
    private const int Least = 1000;

    private Dictionary<TLook, Task<SKImage>?> _recent = [], _older = [];
    private int _pixels;

    public bool Has(TLook look) =>
        (_recent.GetValueOrDefault(look) ?? _older.GetValueOrDefault(look)) is { IsCompletedSuccessfully: true };

    /// <param name="atOnce">Otherwise it is null until the image is ready, which begins the second time: what just passes by is not worth one.</param>
    public SKImage? Get(TLook look, bool atOnce = false)
    {
        if (!_recent.TryGetValue(look, out Task<SKImage>? image) || image == null) image = Find(look, atOnce);
        return atOnce || image is { IsCompletedSuccessfully: true } ? image!.GetAwaiter().GetResult() : null;
    }

    private Task<SKImage>? Find(TLook look, bool atOnce)
    {
        bool isKnown = _recent.ContainsKey(look) | _older.Remove(look, out Task<SKImage>? image);
        SKSizeI size = sizeOf(look);
        if (isKnown || atOnce) image ??= Begin(look, size, atOnce);
        if (_pixels > MostPixels) Age();
        _pixels += image == null ? Least : size.Width * size.Height;
        return _recent[look] = image;
    }

    /// <summary>Painters serve one thread, so only what they have noted is left to another.</summary>
    private Task<SKImage> Begin(TLook look, SKSizeI size, bool atOnce)
    {
        using SKPictureRecorder recorder = new();
        draw(recorder.BeginRecording(SKRect.Create(size)), look);
        SKPicture picture = recorder.EndRecording();
        return atOnce ? Task.FromResult(Paint(picture, size)) : Task.Run(() => Paint(picture, size));
    }

    private static SKImage Paint(SKPicture picture, SKSizeI size)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.DrawPicture(picture);
        picture.Dispose();
        return surface.Snapshot();
    }

    private void Age()
    {
        foreach (Task<SKImage>? image in _older.Values)
            if (image is { IsCompletedSuccessfully: true }) image.Result.Dispose();
        _older.Clear();
        (_recent, _older) = (_older, _recent);
        _pixels = 0;
    }

    public void Dispose()
    {
        Age();
        Age();
    }
}
