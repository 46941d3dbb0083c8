using System.Runtime.Intrinsics;
using Engine;

namespace Player.Graphics;

/// <summary>Draws depths in main memory, and copies them into a texture of two bytes a texel. The driver's own threads need not wake for that.</summary>
/// <param name="most">There is room for so many pixels, see <see cref="PlainStrip.RoomFor"/>.</param>
internal sealed unsafe class PlainDepths(int most) : IDisposable
{
    private readonly float[] _depths = GC.AllocateArray<float>(most, pinned: true);

    /// <summary>The same as the texture has them: 0 to 65535.</summary>
    private readonly ushort[] _short = new ushort[most];
    private RectInt _area;
    private SharedWork? _work;

    /// <summary>It takes what there is to draw, while nothing has begun.</summary>
    public PlainPainter Painter { get; } = new(notesFaces: false);

    private int Row => PlainStrip.RowLength(_area.Width);

    /// <summary>Draws an area of the texture while the caller goes on.</summary>
    /// <param name="view">Of the area alone.</param>
    public void Begin(RectInt area, PassView view)
    {
        _area = area;
        fixed (float* first = _depths) _work = Painter.Begin(view, new(area.Width, area.Height), (uint*)first, Shorten);
    }

    private void Shorten(int strip)
    {
        int end = Math.Min((strip + 1) * PlainStrip.Height, _area.Height) * Row;
        for (int i = strip * PlainStrip.Height * Row; i < end; i += Vector256<float>.Count)
        {
            Vector256<uint> whole = Vector256.ConvertToInt32Native(Vector256.Create(_depths, i) * ushort.MaxValue).AsUInt32();
            Vector128.Narrow(whole.GetLower(), whole.GetUpper()).CopyTo(_short, i);
        }
    }

    /// <summary>Brings what has begun into the texture.</summary>
    public void End(GlTexture into)
    {
        if (_work == null) return;
        Wait();
        into.Bind(0);
        Gl.PixelStore(Gl.UnpackAlignment, 2);
        Gl.PixelStore(Gl.UnpackRowLength, Row);
        fixed (ushort* first = _short)
            Gl.TexSubImage2D(Gl.Texture2D, 0, _area.X, _area.Y, _area.Width, _area.Height, Gl.DepthComponent, Gl.UnsignedShort, first);
    }

    /// <summary>Lets what has begun come to its end, though nobody needs it.</summary>
    public void Wait()
    {
        _work?.Finish();
        _work = null;
    }

    public void Dispose() => Wait();
}
