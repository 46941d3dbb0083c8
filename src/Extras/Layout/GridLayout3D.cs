using Engine;

namespace OstrelExtra;

/// <summary>Lays out the children of an object in rows, and rows in layers.</summary>
public sealed class GridLayout3D : SceneComponent
{
    /// <summary>The axis along which it grows once the others are full.</summary>
    public enum GrowDirection { X, Y, Z }

    public enum Align { Start = 0, Center = 10 }

    /// <summary>How many stand in a row, and how many rows there are in a layer.</summary>
    public Vector2Int fixedGrid = new(3, 3);
    public GrowDirection growDirection = GrowDirection.Z;
    public Vector3 cellSize = Vector3.One, spacing;
    public Align align;
    public bool ignoreIfInactive;

    public void UpdateLayout()
    {
        if (fixedGrid.X <= 0 || fixedGrid.Y <= 0) return;
        Transform[] targets = [.. from child in Transform.Children where !ignoreIfInactive || child.Object.ActiveInScene select child];
        Vector3[] places = [.. targets.Select((_, i) => Vector3.Scale(cellSize + spacing, CellOf(i)))];
        Vector3 middle = default;
        if (align == Align.Center)
            foreach (Vector3 place in places) middle += place / places.Length;
        for (int i = 0; i < targets.Length; i++) targets[i].LocalPosition = places[i] - middle;
    }

    protected override void OnStarted() => UpdateLayout();

    protected override void OnChildrenChanged() => UpdateLayout();

    private Vector3 CellOf(int index)
    {
        int column = index % fixedGrid.X, row = index / fixedGrid.X % fixedGrid.Y, layer = index / (fixedGrid.X * fixedGrid.Y);
        return growDirection switch
        {
            GrowDirection.X => new(layer, row, column),
            GrowDirection.Y => new(column, layer, row),
            _ => new(column, row, layer),
        };
    }
}

/// <summary>Turns its object the same way whenever it is switched on, however its parent stands.</summary>
public sealed class ForceRotator : SceneComponent
{
    public Vector3 eulerAngle;

    public void Force() => Transform.EulerAngles = eulerAngle;

    protected override void OnEnabled() => Force();
}
