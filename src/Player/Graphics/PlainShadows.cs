using System.Runtime.Intrinsics;

namespace Player.Graphics;

/// <summary>Draws in main memory what the sun sees of moving things.</summary>
internal sealed unsafe class PlainShadows(GlTexture into) : IDisposable
{
    private readonly int _row = PlainTile.RowLength(into.Width);
    private readonly PlainPainter _painter = new(notesFaces: false);
    private readonly float[] _depths = GC.AllocateArray<float>(PlainTile.RowLength(into.Width) * into.Height, pinned: true);

    /// <summary>The same as the texture has them: 0 to 65535.</summary>
    private readonly ushort[] _short = new ushort[PlainTile.RowLength(into.Width) * into.Height];
    private Task _work = Task.CompletedTask;

    /// <summary>Draws them while the game goes on.</summary>
    public void Begin(List<Item> items, PassView view)
    {
        _work.Wait();
        _painter.Take(items, isForSun: true);
        _work = Task.Run(() =>
        {
            fixed (float* first = _depths) _painter.Draw(view, new(into.Width, into.Height), (uint*)first);
            Shorten();
        });
    }

    private void Shorten()
    {
        Vector256<float> most = Vector256.Create((float)ushort.MaxValue);
        for (int i = 0; i < _short.Length; i += Vector256<ushort>.Count)
        {
            Vector256<float> first = Vector256.Create(_depths, i), second = Vector256.Create(_depths, i + Vector256<float>.Count);
            Vector256.Narrow(Vector256.ConvertToInt32(first * most), Vector256.ConvertToInt32(second * most)).AsUInt16().CopyTo(_short, i);
        }
    }

    /// <summary>Brings them into the texture.</summary>
    public void End()
    {
        _work.GetAwaiter().GetResult();
        into.Bind(0);
        Gl.PixelStore(Gl.UnpackAlignment, 2);
        Gl.PixelStore(Gl.UnpackRowLength, _row);
        fixed (ushort* first = _short) Gl.TexSubImage2D(Gl.Texture2D, 0, 0, 0, into.Width, into.Height, Gl.DepthComponent, Gl.UnsignedShort, first);
    }

    public void Dispose() => _work.Wait();
}
