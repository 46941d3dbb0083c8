using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;

namespace Brackwen.TransportFeature;

/// <summary>Which orders transporters work for, and what they have for them.</summary>
public static class Transport2OrderUtils
{
    [Flags]
    public enum TargetOrderTypes
    {
        ForSelling = 1,
        ForConstruction = 2,
        IsAuto = 4,
        NotForSelling = 65536,
        NotForConstruction = 131072,
        NotAuto = 262144,
    }

    /// <param name="shouldUse">The order is also of the wanted types, and not claimed.</param>
    public static bool IsTargetableOrder(Order o, TargetOrderTypes targetOrderType, out bool shouldUse)
    {
        bool isTargetable = o.IsAccepted && !o.IsCanceled && !o.IsFulfilled;
        shouldUse = isTargetable && !o.isClaimed && IsMatchingType(o, targetOrderType);
        return isTargetable;
    }

    public static bool IsMatchingType(Order order, TargetOrderTypes types) =>
        Matches(order.IsForSelling, TargetOrderTypes.ForSelling, TargetOrderTypes.NotForSelling, types)
        && Matches(order.IsForConstruction, TargetOrderTypes.ForConstruction, TargetOrderTypes.NotForConstruction, types)
        && Matches(order.IsAuto, TargetOrderTypes.IsAuto, TargetOrderTypes.NotAuto, types);

    /// <summary>Adds the packages; in place of a bundle, at the end, what is in it.</summary>
    public static void FillWithUnpacking(IReadOnlyList<IPackage2> inputPackages, List<IPackage2> resultPackages)
    {
        int start = resultPackages.Count;
        for (int i = 0; i < inputPackages.Count; i++) resultPackages.Add(inputPackages[i]);
        for (bool isNested = true; isNested;)
        {
            isNested = false;
            for (int i = resultPackages.Count - 1; i >= start; i--)
            {
                if (resultPackages[i] is not BundlePackage2 bundle) continue;
                resultPackages.RemoveAt(i);
                for (int j = 0; j < bundle.Packages.Count; j++)
                {
                    isNested |= bundle.Packages[j] is BundlePackage2;
                    resultPackages.Add(bundle.Packages[j]);
                }
            }
        }
    }

    public static void FillWithUnpacking(IReadOnlyList<IStorage2> storages, List<IPackage2> resultPackages)
    {
        for (int i = 0; i < storages.Count; i++) FillWithUnpacking(storages[i].Packages, resultPackages);
    }

    public static void FillWithUnpackingCompletely(
        List<IPackage2> packages, IReadOnlyList<ITransporter2>? transporters, IReadOnlyList<IStorage2>? toSellStorages)
    {
        for (int i = 0; i < transporters?.Count; i++) FillWithUnpacking(transporters[i].Storage.Packages, packages);
        if (toSellStorages != null) FillWithUnpacking(toSellStorages, packages);
    }

    public static void FillWithUnpackingCompletely(
        List<IPackage2> packages, IReadOnlyList<ITransport2Group>? transportGroups, IReadOnlyList<IStorage2>? toSellStorages)
    {
        for (int i = 0; i < transportGroups?.Count; i++) FillWithUnpackingCompletely(packages, transportGroups[i].Transporters, null);
        if (toSellStorages != null) FillWithUnpacking(toSellStorages, packages);
    }

    internal static int CountUnpacked(IStorage2 storage)
    {
        List<IPackage2> packages = Lend<List<IPackage2>>.Take();
        FillWithUnpacking(storage.Packages, packages);
        int count = packages.Count;
        Lend<List<IPackage2>>.Return(packages);
        return count;
    }

    private static bool Matches(bool isSo, TargetOrderTypes wanted, TargetOrderTypes unwanted, TargetOrderTypes types) =>
        (types & (isSo ? unwanted : wanted)) == 0;
}
