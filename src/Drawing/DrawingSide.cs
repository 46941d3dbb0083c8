using Engine;

namespace Drawing;

/// <summary>What the engine needs of this side to measure texts, read and write pictures.</summary>
public static class DrawingSide
{
    /// <summary>Whoever opens a game calls it first, with or without a window. Once is enough for the process.</summary>
    public static void Install()
    {
        if (TextLayout.Shaper != null) return;
        TextLayout.Shaper = new TextShaper();
        Picture.Reader = PictureReader.Read;
        Picture.Writer = PictureWriter.Write;
        Task.Run(LineBreaks.Prepare);
    }
}
