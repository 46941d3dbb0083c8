using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>Makes the pictures of models that the interface shows. Each is drawn once, in the light of the world.</summary>
internal sealed unsafe class ModelPainter(StudioPrograms programs) : IDisposable
{
    private const int Samples = 4;

    /// <summary>So many pixels are drawn for one that is kept, each way.</summary>
    private const int Finer = 2;

    /// <summary>Room around a thing that fills its picture; more where a shadow lies beside it.</summary>
    private const float Margin = 1.04f, ShadowMargin = 1.25f;

    private readonly StudioPass _studio = new(sunSize: 1024, programs);
    private readonly GlVertexArray _nothing = new();

    /// <summary>
    /// Pictures are drawn in parts of this size, since several samples for each pixel take much memory. Like the sizes of figures, its numbers are no
    /// powers of two: software would compile another way to copy for those.
    /// </summary>
    private readonly GlTarget _part = new(500, 250, Samples);

    /// <param name="picture">That of the sprite.</param>
    /// <param name="figure">The model in its pose.</param>
    public void Draw(ModelSprite sprite, Picture picture, List<Glimpse> figure)
    {
        WorldPainter.ResetState();
        Quaternion toCamera = Quaternion.Euler(sprite.Above, 0, 0);
        // First of all: once they are in the graphics memory, meshes let go of their corners.
        Box all = Glimpse.Around(figure, Quaternion.Identity), seen = Glimpse.Around(figure, toCamera.Inverse);
        using MeshStore meshes = new();
        List<Item> items = Glimpse.Items(figure, meshes);
        if (items.Count == 0) return;
        PassView view = ViewOf(sprite, toCamera, seen);
        _studio.Light(items, all, view, toCamera, sprite.Light);

        Vector2Int size = new(picture.Width * Finer, picture.Height * Finer);
        using GlTexture color = new(size.X, size.Y, TextureKind.Color), small = new(picture.Width, picture.Height, TextureKind.Color);
        using GlTarget single = new(color, null), kept = new(small, null);
        for (int y = 0; y < size.Y; y += _part.Height)
            for (int x = 0; x < size.X; x += _part.Width)
                DrawPart(new(x, y, Math.Min(size.X - x, _part.Width), Math.Min(size.Y - y, _part.Height)), view, items, single);
        single.ShrinkTo(kept);
        if (sprite.Shadow) DrawShadow(kept, view, all.Extents.Length);
        StudioPass.Read(kept, picture);
        _ = Task.Run(picture.Pack);
    }

    private void DrawPart(RectInt part, in PassView view, List<Item> items, GlTarget whole)
    {
        _part.Use();
        Gl.Viewport(-part.X, -part.Y, whole.Width, whole.Height);
        _studio.Draw(items, PassArea.ViewOf(part, view, new(whole.Width, whole.Height)));
        _part.CopyTo(whole, SKRectI.Create(part.Width, part.Height), SKRectI.Create(part.X, part.Y, part.Width, part.Height), Gl.ColorBit);
    }

    /// <summary>Draws the shadow on the ground, behind what is there already.</summary>
    private void DrawShadow(GlTarget target, in PassView view, float reach)
    {
        target.Use();
        _studio.SunDepth.Bind(0);
        GlProgram ground = programs.Ground;
        ground.Use();
        ground.Set("sunDepth", 0);
        ground.Set("toSun", _studio.Sun.ToClip);
        ground.Set("fromClip", view.ToClip.Inverse);
        ground.Set("softness", reach * 0.04f);
        Gl.Enable(Gl.Blend);
        Gl.BlendFuncSeparate(Gl.OneMinusTargetAlpha, Gl.One, Gl.OneMinusTargetAlpha, Gl.One);
        _nothing.DrawWhole();
        Gl.Disable(Gl.Blend);
    }

    private static PassView ViewOf(ModelSprite sprite, Quaternion toCamera, in Box seen)
    {
        float aspect = sprite.Size.X / sprite.Size.Y;
        if (sprite.High > 0)
            return PassView.Around(sprite.Middle, toCamera, new(sprite.High / 2 * aspect, sprite.High / 2, StudioPass.Depth));
        float half = MathF.Max(seen.Extents.Y, seen.Extents.X / aspect) * (sprite.Shadow ? ShadowMargin : Margin);
        return PassView.Around(toCamera * seen.Center, toCamera, new(half * aspect, half, StudioPass.Depth));
    }

    public void Dispose()
    {
        foreach (IDisposable part in new IDisposable[] { _part, _studio, _nothing }) part.Dispose();
    }
}
