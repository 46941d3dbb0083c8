using Engine;

namespace Player.Graphics;

/// <summary>
/// How far somebody who walks could see a moment ago, in each square of the picture. What was hidden behind nearer things then is still hidden
/// after the next step, and need not be drawn: among machines and stacks that is most of a factory.
/// </summary>
internal sealed unsafe class LastSight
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

    private Vector2Int _size, _count;

    /// <summary>The view that the distances belong to.</summary>
    private CameraView? _view;

    /// <summary>How far one could see, for each square.</summary>
    private float[] _distances = [];

    /// <summary>These serve in each frame anew: there would be much garbage.</summary>
    private float[] _farthest = [], _nearest = [], _rows = [], _near = [];
    private Task _work = Task.CompletedTask;

    /// <summary>Whoever walks next begins at another place.</summary>
    public void Forget()
    {
        _work.Wait();
        _view = null;
    }

    /// <summary>Notes what a picture shows. The rest is worked out while the game goes on.</summary>
    /// <param name="depths">0 to 1, from the lowest row up.</param>
    /// <param name="row">So many belong to a row.</param>
    public void Note(float* depths, int row, CameraView view)
    {
        _work.Wait();
        if (_size != view.Size) Resize(view.Size);
        Matrix4 fromClip = view.ToClip.Inverse;
        Crew.Share(_count.Y, y =>
        {
            for (int x = 0; x < _count.X; x++) (_farthest[y * _count.X + x], _nearest[y * _count.X + x]) = RangeIn(new(x * Side, y * Side));
        });
        _work = Task.Run(() =>
        {
            Widen();
            _view = view;
        });

        (float Farthest, float Nearest) RangeIn(Vector2Int first)
        {
            // Every other pixel tells enough.
            Vector2Int end = Vector2Int.Min(first + Vector2Int.One * Side, _size);
            float farthest = 0, nearest = 1;
            for (int y = first.Y; y < end.Y; y += 2)
            {
                for (int x = first.X; x < end.X; x += 2)
                {
                    float depth = depths[y * row + x];
                    (farthest, nearest) = (MathF.Max(farthest, depth), MathF.Min(nearest, depth));
                }
            }
            return (DistanceOf(farthest), DistanceOf(nearest));
        }

        float DistanceOf(float depth) => 1 / (fromClip.M32 * (depth * 2 - 1) + fromClip.M33);
    }

    private void Resize(Vector2Int size)
    {
        _size = size;
        _count = new((size.X + Side - 1) / Side, (size.Y + Side - 1) / Side);
        int squares = _count.X * _count.Y;
        (_distances, _farthest, _nearest, _rows, _near) = (new float[squares], new float[squares], new float[squares], new float[squares], new float[squares]);
    }

    /// <summary>Comes before anybody asks what is hidden.</summary>
    public void Read() => _work.Wait();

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

    private void Widen()
    {
        Widen(FarShift, _distances);
        Widen(NearShift, _near);
        for (int i = 0; i < _nearest.Length; i++)
            if (_nearest[i] < Near) _distances[i] = _near[i];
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
}
