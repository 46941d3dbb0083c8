namespace Game.Tests.Runtime;

/// <summary>All files of a folder at one moment: what is left of a program that is killed then.</summary>
internal sealed class DiskState
{
    private readonly string _folder;
    private readonly string _description;
    private readonly Dictionary<string, byte[]> _files;

    private DiskState(string folder)
    {
        (_folder, _description) = (folder, Describe(folder));
        _files = Find(folder).ToDictionary(static file => file.FullName, static file => File.ReadAllBytes(file.FullName));
    }

    /// <summary>
    /// Without what no start reads: the lock, and new files until all of them are complete. Who looks into one in the moment of its making
    /// keeps the game from writing it.
    /// </summary>
    public static IEnumerable<FileInfo> Find(string folder)
    {
        FileInfo[] files = new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories);
        bool areComplete = Array.Exists(files, static file => file.Name == "saving");
        return files.Where(file => file.Name != "lock" && file.Extension != ".new" && (areComplete || !file.Name.EndsWith("-tmp")));
    }

    /// <returns>Null if something was written meanwhile: there never was a moment with these files.</returns>
    public static DiskState? TryRead(string folder)
    {
        try
        {
            DiskState read = new(folder);
            return Describe(folder) == read._description ? read : null;
        }
        catch (IOException)
        {
            return null;
        }
    }

    public bool Is(DiskState? other) => _description == other?._description;

    public void Restore()
    {
        Directory.Delete(_folder, recursive: true);
        foreach ((string place, byte[] bytes) in _files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.WriteAllBytes(place, bytes);
        }
    }

    private static string Describe(string folder) =>
        string.Join('|', Find(folder).Select(static file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}").Order());
}
