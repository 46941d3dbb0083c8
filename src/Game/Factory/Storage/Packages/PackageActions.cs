using Brackwen.PackageFeature;
using Varrow.Idle;

/// <summary>A machine of the world has made a package.</summary>
public sealed class ProducePackageAction : AmountAction, IPackageAction
{
    public IPackage2? Package { get; private set; }

    public static ProducePackageAction GetReusable(World world, IPackage2 package, double amount)
    {
        ProducePackageAction action = Get<ProducePackageAction>(world, amount);
        action.Package = package;
        return action;
    }
}

/// <summary>The amount is how many were sold.</summary>
public sealed class SellPackagesAction : AmountAction
{
    public IEnumerable<IPackage2> Packages { get; private set; } = [];

    public static SellPackagesAction GetReusable(World world, IEnumerable<IPackage2> packages, double total)
    {
        SellPackagesAction action = Get<SellPackagesAction>(world, total);
        action.Packages = packages;
        return action;
    }
}
