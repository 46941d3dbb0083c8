using Brackwen.PackageFeature;
using Engine;

namespace Brackwen.StorageFeature;

public static class IStorage2Extensions
{
    public static void AddPackage(this IStorage2 storage, IPackage2? package)
    {
        if (package == null) return;
        List<IPackage2> single = Lend<List<IPackage2>>.Take();
        single.Add(package);
        storage.AddPackages(single);
        Lend<List<IPackage2>>.Return(single);
    }

    public static void RemovePackage(this IStorage2 storage, IPackage2? package)
    {
        if (package == null) return;
        List<IPackage2> single = Lend<List<IPackage2>>.Take();
        single.Add(package);
        storage.RemovePackages(single);
        Lend<List<IPackage2>>.Return(single);
    }

    /// <summary>How full it is by volume or by count, whichever is more.</summary>
    public static double GetFillRatio(this IStorage2 storage) =>
        Math.Max(storage.FilledVolume / storage.MaxVolume, (double)storage.FilledCount / storage.MaxCount);

    /// <summary>How full they are together, as if they were one; 1 if there are none.</summary>
    public static double GetFillRatio(this IReadOnlyList<IStorage2>? storages)
    {
        if (storages is not { Count: > 0 }) return 1;
        (double volume, double maxVolume, long count, long maxCount) = (0, 0, 0, 0);
        foreach (IStorage2 storage in storages)
        {
            volume += storage.FilledVolume;
            maxVolume += storage.MaxVolume;
            count += storage.FilledCount;
            maxCount += storage.MaxCount;
        }
        return maxCount < 1 || maxVolume <= 0 ? 0 : Math.Max(volume / maxVolume, (double)count / maxCount);
    }

    public static double GetSumPkgValue(this IStorage2 storage)
    {
        double sum = 0;
        foreach (IPackage2 package in storage.Packages) sum += package.Value;
        return sum;
    }

    public static float PkgCountByVolume(this IStorage2? storage)
    {
        float volume = 0;
        foreach (IPackage2 package in storage?.Packages ?? []) volume += package.VolumeCost;
        return volume;
    }

    public static float PkgCountByNumber(this IStorage2? storage) => storage?.Packages.Count ?? 0;

    public static bool HasAnyPackage(this IStorage2 storage) => storage.Packages.Count > 0;

    /// <summary>How many packages of the usual volume fit in.</summary>
    public static double GetFreeCount(this IStorage2 storage) => Math.Min(storage.MaxVolume - storage.FilledVolume, storage.MaxCount - storage.FilledCount);

    /// <summary>Whether it is full by volume or by count; the last package may have been too large.</summary>
    public static bool IsFull(this IStorage2 storage) => storage.FilledVolume >= storage.MaxVolume || storage.FilledCount >= storage.MaxCount;
}
