using Engine;

/// <summary>Where the game's files lie, how much room there is, and pictures as files.</summary>
public static class FileUtils
{
    private const int BlockSize = 32_768;

    public static string GetDocumentDirectory() => Files.Persistent;

    public static string GetTemporaryDirectory() => Files.Temporary;

    public static string GetDocumentPath(string fileName) => Path.Combine(GetDocumentDirectory(), fileName);

    public static string GetTemporaryPath(string fileName) => Path.Combine(GetTemporaryDirectory(), fileName);

    /// <summary>Null if there is no such file.</summary>
    public static Picture? FileToTexture(string path) => File.Exists(path) ? Picture.Load(path) : null;

    public static byte[] GetTextureBytes(Picture tex) => tex.ToPng();

    public static void TextureToFile(Picture texture, string filePath) => File.WriteAllBytes(filePath, GetTextureBytes(texture));

    /// <summary>Only the part of the picture that the sprite shows. A drawn icon has no pixels to give.</summary>
    public static byte[] GetSpriteBytes(Sprite sp)
    {
        Picture picture = sp.Picture ?? throw new ArgumentException($"{sp} has no picture.");
        return GetTextureBytes(sp.Area.Width > 0 ? picture.Part(sp.Area) : picture);
    }

    public static void SpriteToFile(Sprite sprite, string filePath) => File.WriteAllBytes(filePath, GetSpriteBytes(sprite));

    /// <summary>How many bytes are free where the player's files lie.</summary>
    public static long GetFreeDiskSpace() => new DriveInfo(GetDocumentDirectory()).AvailableFreeSpace;

    public static void CopyStream(Stream src, Stream dst) => src.CopyTo(dst, BlockSize);
}
