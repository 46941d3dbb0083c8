using System.Runtime.Serialization;

namespace Brackwen;

/// <summary>Tells which type a name in a save file stands for.</summary>
public sealed class GameTotalBinarySerializationBinder : SerializationBinder
{
    public static GameTotalBinarySerializationBinder Instance { get; } = new();

    public override Type BindToType(string assemblyName, string typeName) =>
        SerializationMigrationUtils.GetTypeIncludeMigration(assemblyName, typeName);
}
