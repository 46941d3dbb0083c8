using Engine;

namespace Varrow;

public sealed class SettingsDataStorage(string path) : BinaryPersistentDataStorage(path)
{
    [RunState] private static SettingsDataStorage? _instance;

    public static SettingsDataStorage Instance => _instance ??= new(FileUtils.GetDocumentPath("settings.dat"));
}

public interface IGameSettings
{
    double Gold { get; set; }
    double Diamond { get; set; }
    int Level { get; set; }
    double XP { get; set; }
    long Taps { get; set; }
}
