using Engine;

namespace Player.Graphics;

/// <summary>Draws solid things in the light of the world.</summary>
internal interface ISolidPainter : IDisposable
{
    /// <summary>What moving things show, if it is noted before they are drawn.</summary>
    NotedPixels? Notes { get; }

    /// <summary>The program that lights still things. It gets to know the world before anything is drawn.</summary>
    GlProgram Still { get; }

    /// <summary>The program for moving things.</summary>
    GlProgram Moving { get; }

    /// <summary>The program for <see cref="DrawAll"/>.</summary>
    GlProgram All { get; }

    /// <summary>Comes before all drawing.</summary>
    /// <param name="frame">What moving things are drawn into.</param>
    void Resize(GlTarget frame);

    /// <summary>Draws a part of the view, smooth and with its depths.</summary>
    void DrawStill(RectInt area, in CameraView view, Things things, GlTarget into);

    /// <param name="tiles">Where they are seen.</param>
    void DrawMoving(List<Item> items, in CameraView view, TileSet tiles);

    /// <summary>Draws a whole frame of things that all count as moving.</summary>
    void DrawAll(List<Item> items, in CameraView view);
}
