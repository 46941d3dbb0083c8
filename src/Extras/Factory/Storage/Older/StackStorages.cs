using Brackwen.PackageFeature;
using Engine;

/// <summary>Piles what it holds in rows, one above the other.</summary>
public sealed class CommonStorage : AStackStorage
{
    public int boxStackBaseCount = 5;
    public Vector2 packageSize = Vector2.One;

    public override int MaxBaseRowCount => boxStackBaseCount;

    protected override Vector3 GetPackageWorldLocation(int index, IPackage2 package) => pkgsParent.PointToWorld(new(
        (index % boxStackBaseCount - (boxStackBaseCount - 1) / 2f) * packageSize.X, (index / boxStackBaseCount + 0.5f) * packageSize.Y, 0));
}

/// <summary>Keeps everything at one place, such as the hold of a ship.</summary>
public sealed class QuickStackStorage : AStackStorage
{
    public override int MaxBaseRowCount => 1;

    protected override Vector3 GetPackageWorldLocation(int index, IPackage2 package) => pkgsParent.Position;
}

/// <summary>Piles what it holds in columns side by side, each as high as what lies in it.</summary>
public sealed class DynamicHeightStorage : AStackStorage
{
    /// <summary>How many columns there are.</summary>
    public int baseCount = 3;
    public float spacingX = 3, spacingY = 0.1f;

    public override int MaxBaseRowCount => baseCount;

    public float[] GetHeights() => GetHeights(Shown);

    protected override Vector3 GetPackageWorldLocation(int index, IPackage2 package) => pkgsParent.PointToWorld(new(
        (index % baseCount - (baseCount - 1) / 2f) * spacingX, GetHeights(Shown.Take(index))[index % baseCount] + package.Size.Y / 2, 0));

    /// <summary>Each column gets the next one in turn.</summary>
    private float[] GetHeights(IEnumerable<IPackage2> packages)
    {
        float[] heights = new float[baseCount];
        foreach ((int index, IPackage2 package) in packages.Index()) heights[index % baseCount] += package.Size.Y + spacingY;
        return heights;
    }
}
