using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Images that take long to make, by what they show. When they fill too much memory, those go that nobody wanted lately.</summary>
internal sealed class KeptImages<TLook>(Func<TLook, SKImage> make) : IDisposable
    where TLook : notnull
{
    /// <summary>Of the images wanted lately, and as many of the older ones: so much that what fills a screen stays.</summary>
    private static int MostPixels => Math.Max(Screen.Width * Screen.Height, 500_000);

    /// <summary>What a look takes that has no image.</summary>
    private const int Least = 1000;

    private Dictionary<TLook, SKImage?> _recent = [], _older = [];
    private int _pixels;

    /// <param name="atOnce">Otherwise it is null the first time: what just passes by is not worth an image.</param>
    public SKImage? Get(TLook look, bool atOnce = false)
    {
        if (_recent.TryGetValue(look, out SKImage? image) && image != null) return image;
        bool isKnown = _recent.ContainsKey(look) || _older.Remove(look, out image);
        if (isKnown || atOnce) image ??= make(look);
        if (_pixels > MostPixels) Age();
        _pixels += image == null ? Least : image.Width * image.Height;
        return _recent[look] = image;
    }

    private void Age()
    {
        foreach (SKImage? image in _older.Values) image?.Dispose();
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
