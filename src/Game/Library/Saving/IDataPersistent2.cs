namespace Varrow;

/// <summary>Saves and loads itself; whoever keeps it chooses the key.</summary>
public interface IDataPersistent2
{
    void SavePersistentData(PersistentData data);
    void LoadPersistentData(PersistentData data);
}
