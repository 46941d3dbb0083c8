namespace Engine;

/// <summary>Up to 200 copies of one mesh that are drawn together, each with its own place and values.</summary>
public sealed class InstanceBatch(Mesh mesh, Material? material = null)
{
    public const int Size = 200;

    [RunState] private static readonly List<InstanceBatch> Waiting = [];
    private static int _frame;

    private readonly Instance[] _instances = new Instance[Size];

    /// <summary>What was asked to be drawn in this frame.</summary>
    public static IReadOnlyList<InstanceBatch> Drawn
    {
        get
        {
            DropOld();
            return Waiting;
        }
    }

    public Mesh Mesh => mesh;
    public Material? Material => material;
    public int Count { get; private set; }
    public ReadOnlySpan<Instance> Instances => _instances.AsSpan(0, Count);

    /// <summary>False if the batch is full.</summary>
    public bool Add(in Matrix4 place, Color? color = null, float glow = 0)
    {
        if (Count == Size) return false;
        _instances[Count++] = new(place, color ?? Color.White, glow);
        return true;
    }

    public void Clear() => Count = 0;

    /// <summary>Shows the copies in this frame. They may not change until it is drawn.</summary>
    public void Draw()
    {
        DropOld();
        Waiting.Add(this);
    }

    private static void DropOld()
    {
        if (_frame == FrameTime.Frame) return;
        _frame = FrameTime.Frame;
        Waiting.Clear();
    }
}

/// <summary>One copy in a batch.</summary>
public readonly record struct Instance(Matrix4 Place, Color Color, float Glow);
