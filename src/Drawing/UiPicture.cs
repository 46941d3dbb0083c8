using Engine;

namespace Drawing;

/// <summary>The interface as a picture file, without a window.</summary>
public static class UiPicture
{
    /// <summary>Draws all canvases of the loaded scenes.</summary>
    [DeclaredOnly]
    public static void Save(Vector2Int size, string file) { }

    /// <summary>Draws one tree of the interface.</summary>
    [DeclaredOnly]
    public static void Save(UiRect root, Vector2Int size, string file) { }
}
