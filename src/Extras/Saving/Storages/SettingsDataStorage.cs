using Engine;

namespace Varrow;

public sealed class SettingsDataStorage(string path) : BinaryPersistentDataStorage(path)
{
    [RunState] private static SettingsDataStorage? _instance;

    public static SettingsDataStorage Instance => _instance ??= new(FileUtils.GetDocumentPath("settings.dat"));
}
