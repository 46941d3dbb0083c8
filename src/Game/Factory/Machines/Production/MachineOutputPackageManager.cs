using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>Someone in a machine has finished a product.</summary>
public interface IMachineOutputPackageRequest
{
    ProgressPackage2 ProcessPackage { get; }

    /// <summary>Nothing is left of the package after this product.</summary>
    bool IsFinalOutput { get; }
    void OnOutputPackageDone(IPackage2 outputPackage);
}

/// <summary>Puts products behind the machine, one in a frame, while there is room.</summary>
public sealed class MachineOutputPackageManager(IMachineProductionModule productionModule)
{
    private readonly List<IMachineOutputPackageRequest> _outputRequests = [];

    /// <summary>Null: products are worth no more than what they were made of.</summary>
    public ICalculator? LogValueCalculator { get; set; }

    public void EnqueueOutputRequest(IMachineOutputPackageRequest outputRequest) => _outputRequests.Add(outputRequest);

    public void RemoveOutputRequest(IMachineOutputPackageRequest outputRequest) => _outputRequests.Remove(outputRequest);

    public bool CheckCanOutput() => productionModule.HasRoomForProduct();

    /// <summary>Makes the product that a package becomes. It is stored nowhere yet: some are only shown, others go to the shelf.</summary>
    public IPackage2 CreateInMemoryFakeOutputPackage(IPackage2 package) =>
        MachinePackagesHelper.ConvertToOutputPackage(package, productionModule.ProductionPackageMapping, LogValueCalculator);

    public void Update()
    {
        if (_outputRequests.Count == 0 || !CheckCanOutput()) return;
        IMachineOutputPackageRequest request = _outputRequests[0];
        _outputRequests.RemoveAt(0);
        (ProgressPackage2 package, bool isFinal) = (request.ProcessPackage, request.IsFinalOutput);
        IPackage2 product = CreateInMemoryFakeOutputPackage(package);
        productionModule.OutputStorage!.AddPackage(product);
        request.OnOutputPackageDone(product);
        if (isFinal) productionModule.UseUp(package);
    }
}

/// <summary>Makes one product of another.</summary>
public static class MachinePackagesHelper
{
    /// <summary>Makes of a package what the machine works on.</summary>
    public static ProgressPackage2 ConvertToInputPackage(IPackage2 package, PackageMapping? packageMapping)
    {
        if (package is ProgressPackage2 known && (packageMapping == null || packageMapping.IsPackageOfThisMapping(known))) return known;
        ProgressPackage2 converted = PackageFactory.CloneAsGeneric<ProgressPackage2>(package, packageMapping?.AccessKey);
        converted.SetProgress(0);
        return converted;
    }

    public static IPackage2 ConvertToOutputPackage(IPackage2 package, PackageMapping? packageMapping, ICalculator? packageValueCalculator)
    {
        Package2 converted = PackageFactory.CloneAsGeneric<Package2>(package, packageMapping?.AccessKey);
        if (packageValueCalculator != null) converted.Multiplier += packageValueCalculator.Calculate(1);
        return converted;
    }

    /// <summary>The next package goes from before the machine into it; null if there is none.</summary>
    public static ProgressPackage2? TakeIn(this IMachineProductionModule production)
    {
        if (production.InputStorage is not { FilledCount: > 0 } storage) return null;
        IPackage2 source = storage.Packages[0];
        storage.RemovePackage(source);
        ProgressPackage2 package = ConvertToInputPackage(source, production.InputPackageMapping);
        if (package != source) source.DestroyPackage();
        production.MachineStorage.AddPackage(package);
        production.IncreasePushCount();
        return package;
    }

    /// <summary>The last product may need more room than there is.</summary>
    public static bool HasRoomForProduct(this IMachineProductionModule production) =>
        production.OutputStorage is { } storage && storage.FilledVolume < storage.MaxVolume;

    /// <summary>Nothing is left of a package that was in the machine.</summary>
    public static void UseUp(this IMachineProductionModule production, ProgressPackage2 package)
    {
        production.MachineStorage.RemovePackage(package);
        production.IncreasePopCount();
        package.DestroyPackage();
    }
}
