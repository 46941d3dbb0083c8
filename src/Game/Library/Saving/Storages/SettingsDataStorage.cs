/*
 * Keeps one lazily made storage for settings.dat; a callback registered with RunReset drops it, so
 * the next access builds another.
 */
using Engine;

namespace Varrow;

public sealed class SettingsDataStorage(string path) : BinaryPersistentDataStorage(path)
{
    private static SettingsDataStorage? instance;

    static SettingsDataStorage() => RunReset.Register(() => instance = null);

    public static SettingsDataStorage Instance => instance ??= new(FileUtils.GetDocumentPath("settings.dat"));
}
