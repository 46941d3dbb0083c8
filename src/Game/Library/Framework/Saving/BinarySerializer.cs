using Engine;

namespace Varrow;

/// <summary>The format of the save files.</summary>
[DeclaredOnly]
public sealed class BinarySerializer : ISerializer
{
    public void Serialize(object data, Stream stream) { }

    public object? Deserialize(Stream stream) => null;
}
