namespace Varrow;

/// <summary>A save file with nothing in it but what is stored there.</summary>
public class BinaryPersistentDataStorage(string path) : PersistentDataStorage(path, new BinarySerializer());
