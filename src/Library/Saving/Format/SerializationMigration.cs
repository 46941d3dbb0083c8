using System.Reflection;
using Engine;

namespace Brackwen;

/// <summary>Finds the game's types by the names in save files, old ones included.</summary>
public static class SerializationMigrationUtils
{
    private static readonly (SerializationMigratedAttribute Mark, Type Type)[] Migrated = FindMigrated();

    /// <param name="assemblyName">Tells old types of one name apart. Nothing is loaded by it.</param>
    public static Type GetTypeIncludeMigration(string? assemblyName, string typeName)
    {
        foreach ((SerializationMigratedAttribute mark, Type type) in Migrated)
            if (mark.oldClassFullName == typeName && (string.IsNullOrEmpty(mark.oldClassAssembly) || mark.oldClassAssembly == assemblyName))
                return type;
        return Surroundings.Instance.FindType(typeName)
            ?? throw new TypeLoadException($"Unable to find type including migration with {assemblyName} -> {typeName}");
    }

    private static (SerializationMigratedAttribute, Type)[] FindMigrated() =>
    [
        .. TypeCatalog.Marked<SerializationMigratedAttribute>()
            .SelectMany(static type => type.GetCustomAttributes<SerializationMigratedAttribute>(false).Select(mark => (mark, type)))
            .OrderBy(static entry => entry.mark.version),
    ];
}

/// <summary>Names a type as older saves do, so that they can still be read.</summary>
/// <param name="version">The lowest is tried first.</param>
/// <param name="oldClassFullName">With the namespace; a plus sign before a nested type.</param>
/// <param name="oldClassAssembly">Only if it matters where the old type came from.</param>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum, AllowMultiple = true, Inherited = false)]
public sealed class SerializationMigratedAttribute(int version, string oldClassFullName, string? oldClassAssembly = null) : Attribute
{
    public readonly int version = version;
    public readonly string oldClassFullName = oldClassFullName;
    public readonly string? oldClassAssembly = oldClassAssembly;
}

/// <summary>Stands in older saves for what the game no longer has.</summary>
[SerializationMigrated(0, "Holidays.OfflineEventTimerCSO+EventState")]
public sealed class PlaceholderClassForRemovedClassesForSaveMigration;
