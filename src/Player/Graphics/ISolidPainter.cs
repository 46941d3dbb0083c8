using SkiaSharp;

namespace Player.Graphics;

/// <summary>Draws solid things in the light of the world.</summary>
internal interface ISolidPainter : IDisposable
{
    /// <summary>The program that lights still things. It gets to know the world before anything is drawn.</summary>
    GlProgram Still { get; }

    /// <summary>The same for moving things.</summary>
    GlProgram Moving { get; }

    /// <summary>Comes before all drawing.</summary>
    /// <param name="frame">What moving things are drawn into.</param>
    void Resize(GlTarget frame);

    /// <summary>Draws an area of the view, no higher than a strip of the kept picture, smooth and with its depths.</summary>
    void DrawStill(SKRectI area, in CameraView view, List<Shown> things, GlTarget into);

    void DrawMoving(List<Item> items, in CameraView view);
}
