using Engine;

namespace Player.Graphics;

/// <summary>
/// How far somebody who walks could see a moment ago, in each square of the picture. What was hidden behind nearer things then is still hidden
/// after the next step, and need not be drawn: among machines and stacks that is most of a factory.
/// </summary>
internal sealed unsafe class LastSight : IDisposable
{
    /// <summary>The side of a square, in pixels.</summary>
    private const int Side = 8;

    /// <summary>
    /// By so many squares a step can shift what is near before what is far, and what is not so near. Around the edges of things so much more
    /// counts as seen.
    /// </summary>
    private const int NearShift = 5, FarShift = 1;

    /// <summary>What is nearer than this is near.</summary>
    private const float Near = 25;

    private readonly GlProgram _ofNotes = new("whole.vert", "distances.frag"), _ofDepths = new("whole.vert", "distances.frag", "DEPTHS");
    private readonly GlVertexArray _nothing = new();
    private GlTexture? _texture;
    private GlTarget? _target;
    private Vector2Int _size, _count;

    /// <summary>The views that were noted last and that the distances belong to.</summary>
    private CameraView? _noted, _view;

    /// <summary>How far one could see, for each square.</summary>
    private float[] _distances = [];

    /// <summary>These serve in each frame anew: there would be much garbage.</summary>
    private Vector2[] _read = [];
    private float[] _farthest = [], _rows = [], _near = [];

    /// <summary>The driver works out programs when they first draw. That takes long, so it comes before anybody walks.</summary>
    public void Prepare(NotedPixels notes, GlTexture depths, in CameraView view)
    {
        if (_texture != null) return;
        Note(notes, view);
        Note(depths, view);
        Forget();
    }

    /// <summary>Whoever has stood saw what the kept picture shows. Without that, the first step would draw all that is hidden.</summary>
    public void Begin(GlTexture depths, in CameraView view)
    {
        Note(depths, view);
        Read();
    }

    /// <summary>Notes what the frame shows.</summary>
    public void Note(NotedPixels notes, in CameraView view)
    {
        _ofNotes.Use();
        notes.Give(_ofNotes);
        Note(_ofNotes, view);
    }

    private void Note(GlTexture depths, in CameraView view)
    {
        _ofDepths.Use();
        depths.Bind(0);
        _ofDepths.Set("depths", 0);
        Note(_ofDepths, view);
    }

    private void Note(GlProgram program, in CameraView view)
    {
        if (_texture == null || _size != view.Size) Resize(view.Size);
        _target!.Use();
        program.Set("fromClip", view.ToClip.Inverse);
        program.Set("side", (float)Side);
        program.Set("view", view.Size.X, view.Size.Y);
        Gl.Disable(Gl.DepthTest);
        _nothing.DrawWhole();
        Gl.Enable(Gl.DepthTest);
        _noted = view;
    }

    /// <summary>Whoever walks next begins at another place.</summary>
    public void Forget() => _noted = _view = null;

    private void Resize(Vector2Int size)
    {
        _target?.Dispose();
        _texture?.Dispose();
        _size = size;
        _count = new((size.X + Side - 1) / Side, (size.Y + Side - 1) / Side);
        _texture = new(_count.X, _count.Y, TextureKind.Heights);
        _target = new(_texture, null);
        int squares = _count.X * _count.Y;
        _read = new Vector2[squares];
        (_distances, _farthest, _rows, _near) = (new float[squares], new float[squares], new float[squares], new float[squares]);
    }

    /// <summary>Whether nothing of a box could be seen.</summary>
    public bool Hides(in Box box)
    {
        if (_view is not { ToClip: var toClip }) return false;
        Vector3 away = new(toClip.M30, toClip.M31, toClip.M32), reach = Vector3.Scale(Vector3.Max(away, -away), box.Extents);
        float nearest = Vector3.Dot(away, box.Center) + toClip.M33 - reach.X - reach.Y - reach.Z;
        if (nearest <= 0) return false;
        Box seen = new PassView(toClip).InPicture(box);
        // Nobody knows what lay beside the picture.
        if (seen.Min.X < -1 || seen.Min.Y < -1 || seen.Max.X > 1 || seen.Max.Y > 1) return false;
        Vector2Int first = SquareAt(seen.Min), last = SquareAt(seen.Max);
        for (int y = first.Y; y <= last.Y; y++)
            for (int x = first.X; x <= last.X; x++)
                if (_distances[y * _count.X + x] >= nearest) return false;
        return true;
    }

    private Vector2Int SquareAt(Vector3 place) => Vector2Int.Min(
        new((int)((place.X + 1) / 2 * _size.X) / Side, (int)((place.Y + 1) / 2 * _size.Y) / Side), _count - Vector2Int.One);

    /// <summary>Comes at the beginning of a frame, when the last one is ready and nobody has to wait for it.</summary>
    public void Read()
    {
        if (_noted == null) return;
        (_view, _noted) = (_noted, null);
        _target!.Use();
        Gl.PixelStore(Gl.PackAlignment, 4);
        Gl.PixelStore(Gl.PackRowLength, 0);
        fixed (Vector2* first = _read) Gl.ReadPixels(0, 0, _count.X, _count.Y, Gl.Rg, Gl.Float, (byte*)first);
        for (int i = 0; i < _read.Length; i++) _farthest[i] = _read[i].X;
        Widen(FarShift, _distances);
        Widen(NearShift, _near);
        for (int i = 0; i < _read.Length; i++)
            if (_read[i].Y < Near) _distances[i] = _near[i];
    }

    /// <summary>Finds the farthest of the squares around each, first along rows, then along columns.</summary>
    private void Widen(int by, float[] into)
    {
        Along(_farthest, 1, _count.X, _rows);
        Along(_rows, _count.X, _count.Y, into);

        void Along(float[] squares, int step, int length, float[] most)
        {
            for (int i = 0; i < most.Length; i++)
            {
                int place = i / step % length;
                float farthest = 0;
                for (int j = Math.Max(place - by, 0); j <= Math.Min(place + by, length - 1); j++)
                    farthest = MathF.Max(farthest, squares[i + (j - place) * step]);
                most[i] = farthest;
            }
        }
    }

    public void Dispose()
    {
        foreach (IDisposable? part in new IDisposable?[] { _ofNotes, _ofDepths, _nothing, _target, _texture }) part?.Dispose();
    }
}
