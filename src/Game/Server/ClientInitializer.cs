using Engine;

namespace Varrow.Server;

/// <summary>Tells the client which save files belong to the account.</summary>
public sealed class ClientInitializer : SceneComponent
{
    /// <summary>The files that are backed up: at most 10. A backup counts on their order.</summary>
    public List<SavePath> saveDataPaths = [];

    protected override void OnCreated() => Client.Initialize([.. saveDataPaths.Select(path => BinaryDataStorageShared.Get(path.PathName))]);
}
