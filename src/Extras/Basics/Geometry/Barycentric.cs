using Engine;

namespace OstrelExtra;

/// <summary>A place in a triangle, as the parts that its corners have in it.</summary>
public readonly record struct Barycentric(float U, float V, float W)
{
    /// <summary>Not numbers if the corners stand in one line.</summary>
    public Barycentric(Vector3 corner1, Vector3 corner2, Vector3 corner3, Vector3 point) : this(0, 0, 0)
    {
        Vector3 e1 = corner1 - corner3, e2 = corner2 - corner3, e = point - corner3;
        float d11 = Vector3.Dot(e1, e1), d12 = Vector3.Dot(e1, e2), d22 = Vector3.Dot(e2, e2), d1 = Vector3.Dot(e1, e),
            d2 = Vector3.Dot(e2, e);
        float whole = d11 * d22 - d12 * d12;
        U = (d22 * d1 - d12 * d2) / whole;
        V = (d11 * d2 - d12 * d1) / whole;
        W = 1 - U - V;
    }

    public bool IsInside => U is >= 0 and <= 1 && V is >= 0 and <= 1 && W >= 0;

    /// <summary>What the place has of something that the corners have.</summary>
    public Vector3 Interpolate(Vector3 v1, Vector3 v2, Vector3 v3) => v1 * U + v2 * V + v3 * W;
}
