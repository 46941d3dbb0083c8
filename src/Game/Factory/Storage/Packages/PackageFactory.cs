using GameFrameworkV1;
using Varrow;

namespace Brackwen.PackageFeature;

/// <summary>Makes packages: new ones, others from the same wood, and saved ones.</summary>
public static class PackageFactory
{
    private const string TypeKey = "typeID";

    private delegate APackage2 Maker(IContentFunctioningContext context, PackageCreationParams creation);

    /// <summary>The classes of packages, by what save files call them.</summary>
    private static readonly (string Id, Type Class, Maker Make)[] Types =
    [
        ("PackageData", typeof(Package2), static (context, creation) => new Package2(context, creation)),
        ("ProgressPackageData", typeof(ProgressPackage2), static (context, creation) => new ProgressPackage2(context, creation)),
        ("BundlePackageData", typeof(BundlePackage2), static (context, creation) => new BundlePackage2(context, creation)),
    ];

    public static Type? GetPkgDataType(string? typeID) => Array.Find(Types, type => type.Id == typeID).Class;

    public static string? GetPkgDataTypeID(Type type) => Array.Find(Types, entry => entry.Class == type).Id;

    public static void WriteType(IPackage2 package, PersistentData record) => record.Set(TypeKey, GetPkgDataTypeID(package.GetType()));

    public static T Create<T>(IContentFunctioningContext context, PackageCreationParams creation) where T : APackage2 =>
        (T)Array.Find(Types, static type => type.Class == typeof(T)).Make(context, creation);

    /// <summary>Null if there is no such class.</summary>
    public static APackage2? Create(IContentFunctioningContext context, PackageCreationParams creation, string? typeID) =>
        Array.Find(Types, type => type.Id == typeID).Make?.Invoke(context, creation);

    /// <summary>Makes a package as it was saved; null if the record holds none.</summary>
    public static APackage2? Create(IContentFunctioningContext context, PackageCreationParams creation, PersistentData record)
    {
        if (Create(context, creation, record.Get<string?>(TypeKey)) is not { } package) return null;
        ((IDataPersistent2)package).LoadPersistentData(record);
        return package;
    }

    /// <summary>Neighbours that are alike share a record: a busy yard is full of them.</summary>
    public static void SavePackages(PersistentData record, string listKey, List<IPackage2> packages)
    {
        List<PersistentData> saved = new(packages.Count);
        for (int i = 0; i < packages.Count; i++)
        {
            PersistentData? data = i > 0 && packages[i] is Package2 package && package.IsLike(packages[i - 1]) ? saved[i - 1] : null;
            if (data == null) ((IDataPersistent2)packages[i]).SavePersistentData(data = new());
            saved.Add(data);
        }
        record.Set(listKey, saved);
    }

    /// <summary>Adds those that a holder has saved.</summary>
    public static void LoadPackages(IContentFunctioningContext context, PersistentData record, string listKey, List<IPackage2> packages) =>
        PersistentDataHelper.LoadList(record, listKey, data =>
        {
            if (Create(context, default, data) is { } package) packages.Add(package);
        });

    /// <summary>Makes another product of the same wood, as good as the source. That stays where it is.</summary>
    /// <param name="accessKey">The product of the source, if empty.</param>
    public static T CloneAsGeneric<T>(IPackage2 source, string? accessKey) where T : APackage2
    {
        APackage2 from = (APackage2)source;
        PackageCreationParams creation = from.GetCloneCreationParams(accessKey);
        T clone = Create<T>(from.Context, creation);
        clone.BaseValue = from.BaseValue;
        clone.Multiplier = Math.Max(1, from.Multiplier);
        if (from is ProgressPackage2 worked && clone is ProgressPackage2 next) next.Progress = worked.Progress;
        return clone;
    }
}
