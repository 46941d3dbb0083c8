using Brackwen.PackageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using SmartSpawner;

namespace Brackwen.StorageFeature;

/// <summary>How packages lie in a storage.</summary>
public sealed class Storage2VisualConfig : AssetContentSaveless
{
    /// <summary>Shows the whole storage in a list of storages.</summary>
    public SupplySelector<View<IStorage2>> modelSupply = new();

    /// <summary>Puts a fixed number of packages beside each other, instead of as many as the width has room for.</summary>
    public bool rowByCount = true;

    public int countPerRow = 3;
    public double maxRowWidth = 4.5;

    /// <summary>The distance from one column to the next.</summary>
    public float xDistance = 1.9f;

    /// <summary>Between two packages on top of each other.</summary>
    public float ySpacing = 0.2f;

    /// <summary>Piles look full from there on: what else comes disappears in their top layer.</summary>
    public float maxHeight = float.PositiveInfinity;

    public ISupplySelector<View<IStorage2>> ModelSupply => modelSupply;
    public bool RowByCount => rowByCount;
    public int CountPerRow => countPerRow;
    public double MaxRowWidth => maxRowWidth;
    public float XDistance => xDistance;
    public float YSpacing => ySpacing;
}

/// <summary>Where a package lies in the world.</summary>
public readonly record struct Positioning(Vector3 Position, Quaternion Rotation, Vector3 Scale);

/// <summary>Decides where the packages of a storage lie.</summary>
public interface IStorage2ViewPackagePositioner
{
    /// <summary>Adds one place for each package, in their order.</summary>
    void CalculatePositionings(IReadOnlyList<IPackage2> packages, ICollection<Positioning> positionings);

    /// <summary>Draws the shadow of the packages that were last asked for.</summary>
    void UpdateShadow(IReadOnlyList<IPackage2> packages);
}

/// <summary>Tells vehicles where a package of the storage is seen, and where another one would lie.</summary>
public interface IStorage2ViewTransportHelper
{
    IStorage2? Storage { get; }

    IStorage2ViewPackagePositioner? PackagePositioner { get; }

    /// <summary>False for a package that is not shown here.</summary>
    bool TryGetPackageTransform(IPackage2 package, out Transform? transform);
}

public sealed class IStorage2View : View<IStorage2>;

public sealed class IStorage2View_TransportHelper : View<IStorage2>, IStorage2ViewTransportHelper
{
    /// <summary>Says which of the next two shows the packages.</summary>
    public SpawnerMode mode;
    public IStorage2View_Spawner? spawner;
    public SmartListSpawner? smartListSpawner;
    public IStorage2ViewPackagePositioner? packagePositioner;

    public enum SpawnerMode { CustomSpawner = 0, SmartListSpawner = 1 }

    public IStorage2? Storage => Data;

    public IStorage2ViewPackagePositioner? PackagePositioner => packagePositioner;

    public bool TryGetPackageTransform(IPackage2 package, out Transform? transform)
    {
        transform = mode switch
        {
            SpawnerMode.CustomSpawner => spawner.OrNull()?.FindView(package)?.Transform,
            SpawnerMode.SmartListSpawner => (smartListSpawner.OrNull()?.DataToView.GetValueOrDefault(package) as SceneComponent)?.Transform,
            _ => null,
        };
        return transform != null;
    }
}
