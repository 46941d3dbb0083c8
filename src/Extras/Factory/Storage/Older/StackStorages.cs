using Engine;

/// <summary>In rows, one above the other.</summary>
public sealed class CommonStorage : AStackStorage
{
    public int boxStackBaseCount = 5;
    public Vector2 packageSize = Vector2.One;

    public override int MaxBaseRowCount => boxStackBaseCount;

    protected override Vector3 GetPackageWorldLocation(int index) => pkgsParent.PointToWorld(new(
        (index % boxStackBaseCount - (boxStackBaseCount - 1) / 2f) * packageSize.X, (index / boxStackBaseCount + 0.5f) * packageSize.Y, 0));
}

/// <summary>All at one place, such as the hold of a ship.</summary>
public sealed class QuickStackStorage : AStackStorage
{
    public override int MaxBaseRowCount => 1;

    protected override Vector3 GetPackageWorldLocation(int index) => pkgsParent.Position;
}
