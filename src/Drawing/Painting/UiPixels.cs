using SkiaSharp;

namespace Drawing;

/// <summary>The interface in main memory, until it is drawn again.</summary>
/// <param name="Changed">The parts that differ from the last time.</param>
public readonly record struct UiPixels(SKPixmap Pixels, IReadOnlyList<SKRectI> Changed);
