using System.Reflection;

namespace Brackwen;

/// <summary>Finds the game's types by the names in save files, old ones included.</summary>
public static class SerializationMigrationUtils
{
    private static readonly (SerializationMigratedAttribute Mark, Type Type)[] _Migrateds = FindMigrated();

    /// <param name="assemblyName">Tells old types of one name apart. Nothing is loaded by it.</param>
    public static Type GetTypeIncludeMigration(string? assemblyName, string typeName)
    {
        foreach ((SerializationMigratedAttribute mark, Type type) in _Migrateds)
            if (mark.oldClassFullName == typeName && (string.IsNullOrEmpty(mark.oldClassAssembly) || mark.oldClassAssembly == assemblyName))
                return type;
        return typeof(SerializationMigrationUtils).Assembly.GetType(typeName)
            ?? throw new TypeLoadException($"Unable to find type including migration with {assemblyName} -> {typeName}");
    }

    private static (SerializationMigratedAttribute, Type)[] FindMigrated() =>
    [
        .. typeof(SerializationMigrationUtils).Assembly.GetTypes()
            .OrderBy(static type => type.FullName, StringComparer.Ordinal)
            .SelectMany(static type => type.GetCustomAttributes<SerializationMigratedAttribute>(false).Select(mark => (mark, type)))
            .OrderBy(static entry => entry.mark.version),
    ];
}
