namespace Drawing;

/// <summary>Shaped letters of one face and one direction, for a text size of 1. Glyphs stand in the order in which they are seen.</summary>
/// <param name="Places">x to the right from the run's start, y downwards from the baseline.</param>
/// <param name="Letters">The letter that each glyph belongs to.</param>
/// <param name="Advances">How far each glyph moves the pen.</param>
internal sealed record GlyphRun(ushort[] Glyphs, SkiaSharp.SKPoint[] Places, int[] Letters, float[] Advances, float Width);
