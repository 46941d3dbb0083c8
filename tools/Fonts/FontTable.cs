namespace Sawmill.Fonts;

/// <summary>A table of a font file: whole numbers, the highest byte first.</summary>
internal sealed class FontTable : MemoryStream
{
    public FontTable U8(params ReadOnlySpan<int> values)
    {
        foreach (int value in values) WriteByte((byte)value);
        return this;
    }

    public FontTable U16(params ReadOnlySpan<int> values)
    {
        foreach (int value in values) U8(value >> 8, value);
        return this;
    }

    public FontTable U32(params ReadOnlySpan<long> values)
    {
        foreach (long value in values) U16((int)(value >> 16), (int)value);
        return this;
    }

    /// <summary>Fills up to a multiple of a length.</summary>
    public FontTable Pad(int to)
    {
        while (Length % to != 0) WriteByte(0);
        return this;
    }
}
