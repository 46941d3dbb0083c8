using SkiaSharp;

namespace Drawing;

/// <summary>The interface in main memory, until it is drawn again.</summary>
/// <param name="Changed">The parts that differ from the last time.</param>
/// <param name="Covered">Where there is anything at all.</param>
public readonly record struct UiPixels(SKPixmap Pixels, IReadOnlyList<SKRectI> Changed, IReadOnlyList<SKRectI> Covered);
