using Varrow;

namespace GameFrameworkV1;

public interface IAssetContentSaving
{
    bool HasPersistentData { get; }
    void Save(PersistentData data);
    void Load(PersistentData data);
}
