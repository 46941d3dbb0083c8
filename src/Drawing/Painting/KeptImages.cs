using SkiaSharp;

namespace Drawing;

/// <summary>Images that take long to make, by what they show. When there are too many, those go that nobody wanted lately.</summary>
internal sealed class KeptImages<TLook>(int most, Func<TLook, SKImage> make) : IDisposable
    where TLook : notnull
{
    private Dictionary<TLook, SKImage?> _recent = [], _older = [];

    /// <param name="atOnce">Otherwise it is null the first time: what just passes by is not worth an image.</param>
    public SKImage? Get(TLook look, bool atOnce = false)
    {
        if (_recent.TryGetValue(look, out SKImage? image) && image != null) return image;
        bool isKnown = _recent.ContainsKey(look) || _older.Remove(look, out image);
        if (isKnown || atOnce) image ??= make(look);
        if (_recent.Count >= most / 2) Age();
        return _recent[look] = image;
    }

    private void Age()
    {
        foreach (SKImage? image in _older.Values) image?.Dispose();
        _older.Clear();
        (_recent, _older) = (_older, _recent);
    }

    public void Dispose()
    {
        Age();
        Age();
    }
}
