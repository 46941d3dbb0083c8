namespace Varrow;

/// <summary>Turns one object, with all it holds, into bytes and back. What can't be done is an exception.</summary>
public interface ISerializer
{
    void Serialize(object data, Stream stream);
    object? Deserialize(Stream stream);
}
