using Engine;

/// <summary>Where the game's files lie, and pictures as files.</summary>
public static class FileUtils
{
    private const int BlockSize = 32_768;

    public static string GetDocumentDirectory() => Files.Persistent;

    public static string GetTemporaryDirectory() => Files.Temporary;

    public static string GetDocumentPath(string fileName) => Path.Combine(GetDocumentDirectory(), fileName);

    public static string GetTemporaryPath(string fileName) => Path.Combine(GetTemporaryDirectory(), fileName);

    /// <summary>Null if there is no such file.</summary>
    public static Picture? FileToTexture(string path) => File.Exists(path) ? Picture.Load(path) : null;

    public static void CopyStream(Stream src, Stream dst) => src.CopyTo(dst, BlockSize);
}
