namespace Engine;

/// <summary>Up to 200 copies of one mesh that are drawn together, each with its own place and values.</summary>
public sealed class InstanceBatch(Mesh mesh, Material material)
{
    public const int Size = 200;

    public Mesh Mesh => mesh;
    public Material Material => material;

    [DeclaredOnly]
    public int Count => 0;

    /// <summary>False if the batch is full.</summary>
    [DeclaredOnly]
    public bool Add(in Matrix4 place, Color? color = null, float glow = 0) => false;

    [DeclaredOnly]
    public void Clear() { }

    /// <summary>Shows the copies in this frame.</summary>
    [DeclaredOnly]
    public void Draw() { }
}
