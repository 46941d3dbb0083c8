using Engine;

/// <summary>Covers its rectangle with one colour, and can leave a hole.</summary>
public sealed class SuperImage : UiImage
{
    /// <summary>The frame around the hole: corners 0 to 3 outside, 4 to 7 inside.</summary>
    private static readonly ushort[] Frame = [0, 1, 5, 0, 5, 4, 1, 2, 6, 1, 6, 5, 2, 3, 7, 2, 7, 6, 3, 0, 4, 3, 4, 7];

    /// <summary>Its rectangle counts from this one's middle, wherever it stands.</summary>
    public UiRect? hole;

    /// <summary>How much smaller the hole is: left, top, right, bottom.</summary>
    public Vector4 margin;

    protected override bool StopsFingers => true;

    public void UpdateVertices(UiRect? hole, Vector4 margin)
    {
        (this.hole, this.margin) = (hole, margin);
        CutHole();
    }

    protected override void OnCreated() => CutHole();

    protected override void OnRectSizeChanged() => CutHole();

    private void CutHole()
    {
        if (!hole.Exists())
        {
            OwnMesh = null;
            return;
        }
        Rect inner = hole.Rect;
        UiMesh mesh = new();
        mesh.Triangles.AddRange(Frame);
        AddCorners(mesh, UiRect!.Rect);
        AddCorners(mesh, Rect.Between(inner.Min + new Vector2(margin.X, margin.W), inner.Max - new Vector2(margin.Z, margin.Y)));
        OwnMesh = mesh;
    }

    private static void AddCorners(UiMesh mesh, Rect rect)
    {
        Vector2[] places = [rect.Min, new(rect.XMin, rect.YMax), rect.Max, new(rect.XMax, rect.YMin)];
        foreach (Vector2 place in places) mesh.Corners.Add(new(place, Color.White, default));
    }
}
