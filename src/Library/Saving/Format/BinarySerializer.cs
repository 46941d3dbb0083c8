namespace Varrow;

/// <summary>Turns one object, with all it holds, into bytes and back. What can't be done is an exception.</summary>
public interface ISerializer
{
    void Serialize(object data, Stream stream);
    object? Deserialize(Stream stream);
}

/// <summary>The platform's published binary object format, MS-NRBF, for records and what they may hold.</summary>
public sealed class BinarySerializer : ISerializer
{
    public void Serialize(object data, Stream stream) => new NrbfWriter(stream).Write(data);

    public object? Deserialize(Stream stream) => new NrbfReader().Read(stream);
}
