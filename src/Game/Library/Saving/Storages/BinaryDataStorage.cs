namespace Varrow;

/// <summary>A save file of the game: ask <see cref="BinaryDataStorageShared"/> for it, as others may use the same one.</summary>
public sealed class BinaryDataStorage(string path) : AbstractDataStorage(path, new BinarySerializer())
{
    /// <summary>What belongs to no single world.</summary>
    public static BinaryDataStorage Instance => BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("data.dat"));
}
