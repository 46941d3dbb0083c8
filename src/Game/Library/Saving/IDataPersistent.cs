namespace Varrow;

/// <summary>Saves and loads itself, under a key of its own.</summary>
public interface IDataPersistent
{
    string Key { get; }
    void SavePersistentData(PersistentData data);
    void LoadPersistentData(PersistentData data);
}
