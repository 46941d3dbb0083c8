using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;
using SmartSpawner;

namespace Brackwen.StorageFeature;

/// <summary>Decides where packages lie. Beside a list that shows packages, it also puts them there.</summary>
public abstract class Storage2ViewPackagePositioner : View<IStorage2>, IStorage2ViewPackagePositioner, ISpawnerGeneralHandler
{
    public void CalculatePositionings(IReadOnlyList<IPackage2> packages, ICollection<Positioning> positionings) =>
        DoCalculatePositionings(packages, positionings);

    public void UpdateShadow(IReadOnlyList<IPackage2> packages) => DoUpdateShadow(packages);

    void ISpawnerGeneralHandler.AfterSpawn(ISmartSpawner spawner)
    {
        if (spawner is not ASmartListSpawner list) return;
        List<IPackage2> packages = [.. list.FinalDatas.OfType<IPackage2>()];
        List<Positioning> positionings = [];
        DoCalculatePositionings(packages, positionings);
        for (int i = 0; i < packages.Count; i++)
        {
            if (i >= positionings.Count) Log.Error($"Package {i} no positioning", this);
            else if (list.DataToView.GetValueOrDefault(packages[i]) is not View view) Log.Error($"{packages[i]} is not a View", this);
            else
            {
                view.Transform.SetPlace(positionings[i].Position, positionings[i].Rotation);
                view.Transform.LocalScale = positionings[i].Scale;
            }
        }
        DoUpdateShadow(packages);
    }

    protected abstract void DoCalculatePositionings(IReadOnlyList<IPackage2> packages, ICollection<Positioning> positionings);

    protected abstract void DoUpdateShadow(IReadOnlyList<IPackage2> packages);
}

/// <summary>Piles packages in columns beside each other: the next one always lies on the lowest.</summary>
public sealed class Storage2ViewPackagePositioner_Stacking : Storage2ViewPackagePositioner
{
    private const float DefaultWidth = 1.7f;

    /// <summary>Columns stand along its x, around its middle.</summary>
    [Needed] public Transform packagesParent = null!;

    public bool useCustomRotation;
    public Transform? customRotationHint;

    public Alignment alignment;

    /// <summary>Where the first column begins, if they begin at the left.</summary>
    public float leftAlignmentLimit;

    public StorageShadowDisplay? shadowDisplay;

    private readonly List<(float Height, int Count)> _columns = [];
    private readonly List<StorageShadowInputData> _shadows = [];

    public enum Alignment { Center = 0, Left = 1 }

    protected override void DoCalculatePositionings(IReadOnlyList<IPackage2> packages, ICollection<Positioning> positionings)
    {
        _shadows.Clear();
        if (Data?.VisualConfig is not { } config)
        {
            Log.Error("Data or VisualConfig is null. Cannot calculate positionings.", this);
            return;
        }
        _columns.Clear();
        for (int i = CountColumns(config, packages); i > 0; i--) _columns.Add(default);
        Quaternion rotation = (useCustomRotation && customRotationHint.Exists() ? customRotationHint : packagesParent).Rotation;
        foreach (IPackage2 package in packages)
        {
            int column = FindLowestColumn();
            (float height, int count) = _columns[column];
            Vector3 size = package.Size;
            float x = alignment == Alignment.Left ? leftAlignmentLimit + (column + 0.5f) * size.X
                : config.XDistance * (column + 0.5f - _columns.Count * 0.5f);
            float shownHeight = Math.Min(height, Math.Max(0, config.maxHeight - size.Y));
            Vector3 position = packagesParent.PointToWorld(new(x, shownHeight + size.Y * 0.5f, 0));
            positionings.Add(new(position, rotation, Vector3.One));
            _columns[column] = (height + size.Y + config.YSpacing, count + 1);
            if (count == 0 && shadowDisplay.Exists())
                _shadows.Add(new(position, rotation, alignment == Alignment.Left ? size : new(config.XDistance, size.Y, size.Z)));
        }
    }

    protected override void DoUpdateShadow(IReadOnlyList<IPackage2> packages) => shadowDisplay.OrNull()?.UpdateShadow(_shadows);

    private static int CountColumns(Storage2VisualConfig config, IReadOnlyList<IPackage2> packages)
    {
        if (config.RowByCount) return Math.Max(1, config.CountPerRow);
        double count = config.MaxRowWidth / (packages.Count == 0 ? DefaultWidth : packages[0].Size.X);
        return double.IsFinite(count) ? Math.Max(1, (int)count) : 1;
    }

    /// <summary>Heights that only rounding makes different count as equal; then the first one is next.</summary>
    private int FindLowestColumn()
    {
        int lowest = 0;
        for (int i = 1; i < _columns.Count; i++)
            if (Round(_columns[i].Height) < Round(_columns[lowest].Height)) lowest = i;
        return lowest;
    }

    private static float Round(float height) => MathF.Round(height * 100) / 100;
}
