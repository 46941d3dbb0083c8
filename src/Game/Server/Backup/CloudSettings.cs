using Engine;

namespace Varrow;

/// <summary>What the backup on the server must know of this device. It has a file of its own, which no backup replaces.</summary>
public static class CloudSettings
{
    private const string KeyLastAuthProvider = "__last_auth_provider__", KeyPendingDownload = "__pending_download__";

    [RunState] private static BinaryDataStorage? _dataStorage;

    /// <summary>The party that vouched for the player last.</summary>
    public static AuthProvider LastAuthProvider
    {
        get => Storage.Get(KeyLastAuthProvider, AuthProvider.Device);
        set => Set(KeyLastAuthProvider, value);
    }

    /// <summary>The account's backup must replace the save files of this device at the next start.</summary>
    public static bool PendingDownload
    {
        get => Storage.Get(KeyPendingDownload, false);
        set => Set(KeyPendingDownload, value);
    }

    private static BinaryDataStorage Storage => _dataStorage ??= new(FileUtils.GetDocumentPath("cloud-settings.dat"));

    private static void Set(string key, object value)
    {
        Storage.Set(key, value);
        Storage.Save();
    }
}
