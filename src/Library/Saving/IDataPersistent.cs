using System.Collections;

namespace Varrow;

/// <summary>Saves and loads itself; whoever keeps it chooses the key.</summary>
public interface IDataPersistent2
{
    void SavePersistentData(PersistentData data);
    void LoadPersistentData(PersistentData data);
}

/// <summary>Has a key of its own.</summary>
public interface IDataPersistent : IDataPersistent2
{
    string Key { get; }
}

/// <summary>Lets the serializer at the entries of any record.</summary>
internal interface IPersistentRecord
{
    IDictionary Entries { get; }
}
