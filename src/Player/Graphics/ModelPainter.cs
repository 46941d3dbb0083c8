using System.Collections;
using System.Diagnostics;
using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>Makes the pictures of models that the interface shows. Each is drawn once, in the light of the world.</summary>
internal sealed unsafe class ModelPainter(CommonPrograms programs) : IDisposable
{
    /// <summary>So long a frame may be held up; the rest waits for the next.</summary>
    private const double MostSeconds = 0.014;

    private const int Samples = 4;

    /// <summary>So many pixels are drawn for one that is kept, each way.</summary>
    private const int Finer = 2;

    /// <summary>Room around a thing that fills its picture; more where a shadow lies beside it.</summary>
    private const float Margin = 1.04f, ShadowMargin = 1.25f;

    private readonly StudioPass _studio = new(sunSize: 1024, programs);
    private readonly GlProgram _ground = new("whole.vert", "ground.frag");
    private readonly GlVertexArray _nothing = new();

    /// <summary>Pictures are drawn in parts of this size, since several samples for each pixel take much memory.</summary>
    private readonly GlTarget _part = new(512, 256, Samples);

    /// <summary>The picture that is not ready yet.</summary>
    private IEnumerator? _work;

    /// <summary>Makes what the interface waits for.</summary>
    /// <param name="all">However long it takes.</param>
    /// <returns>Whether anything has been made.</returns>
    public bool Draw(bool all = false)
    {
        long start = Stopwatch.GetTimestamp();
        bool hasDrawn = false;
        while (all || !hasDrawn || Stopwatch.GetElapsedTime(start).TotalSeconds < MostSeconds)
        {
            _work ??= ModelSprite.TakeAwaited() is { } sprite ? Make(sprite) : null;
            if (_work == null) break;
            hasDrawn = true;
            WorldPainter.ResetState();
            if (!_work.MoveNext()) _work = null;
            // Else only the asking would count, and the frame would wait for the rest.
            Gl.Finish();
        }
        return hasDrawn;
    }

    /// <summary>Step by step, since a large picture takes longer than a frame.</summary>
    private IEnumerator Make(ModelSprite sprite)
    {
        using MeshStore meshes = new();
        List<Item> items = [];
        Quaternion toCamera = Quaternion.Euler(sprite.Above, 0, 0);
        (Box all, Box seen) = Gather(sprite, toCamera.Inverse, meshes, items);
        if (items.Count == 0) yield break;

        PassView view = ViewOf(sprite, toCamera, seen);
        _studio.Light(items, all, view, toCamera, sprite.Light);

        Picture picture = sprite.Picture;
        Vector2Int size = new(picture.Width * Finer, picture.Height * Finer);
        using GlTexture color = new(size.X, size.Y, TextureKind.Color), small = new(picture.Width, picture.Height, TextureKind.Color);
        using GlTarget single = new(color, null), kept = new(small, null);
        for (int y = 0; y < size.Y; y += _part.Height)
        {
            for (int x = 0; x < size.X; x += _part.Width)
            {
                yield return null;
                DrawPart(new(x, y, Math.Min(size.X - x, _part.Width), Math.Min(size.Y - y, _part.Height)), view, items, single);
            }
        }
        yield return null;
        single.ShrinkTo(kept);
        if (sprite.Shadow) DrawShadow(kept, view, all.Extents.Length);
        StudioPass.Read(kept, picture);
        _ = Task.Run(picture.Pack);
    }

    /// <returns>The boxes around all corners, as they are and seen from some side.</returns>
    private static (Box, Box) Gather(ModelSprite sprite, Quaternion side, MeshStore meshes, List<Item> items)
    {
        SceneObject figure = sprite.MakeFigure();
        // First of all: once they are in the graphics memory, meshes let go of their corners.
        (Box, Box) boxes = (BoxIn(Quaternion.Identity, figure), BoxIn(side, figure));
        foreach (SceneMesh part in figure.GetAllInChildren<SceneMesh>(includeInactive: true))
        {
            if (part.DrawnMesh is not { } mesh) continue;
            Shown shown = new();
            shown.Refresh(part, mesh, meshes);
            items.AddRange(shown.Items);
        }
        figure.DestroyNow();
        return boxes;
    }

    private void DrawPart(RectInt part, in PassView view, List<Item> items, GlTarget whole)
    {
        _part.Use();
        Gl.Viewport(-part.X, -part.Y, whole.Width, whole.Height);
        _studio.Draw(items, PassArea.ViewOf(part, view, new(whole.Width, whole.Height)));
        _part.CopyTo(whole, SKRectI.Create(part.Width, part.Height), SKRectI.Create(part.X, part.Y, part.Width, part.Height), Gl.ColorBit);
    }

    /// <summary>Behind what is there.</summary>
    private void DrawShadow(GlTarget target, in PassView view, float reach)
    {
        target.Use();
        _studio.SunDepth.Bind(0);
        _ground.Use();
        _ground.Set("sunDepth", 0);
        _ground.Set("toSun", _studio.Sun.ToClip);
        _ground.Set("fromClip", view.ToClip.Inverse);
        _ground.Set("softness", reach * 0.04f);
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

    /// <summary>The box around all corners, seen from some side.</summary>
    private static Box BoxIn(Quaternion rotation, SceneObject figure)
    {
        Vector3 min = Vector3.One * float.PositiveInfinity, max = -min;
        Matrix4 turn = Matrix4.Place(Vector3.Zero, rotation, Vector3.One);
        foreach (SceneMesh part in figure.GetAllInChildren<SceneMesh>(includeInactive: true))
        {
            Matrix4 place = turn * part.Transform.ToWorld;
            ReadOnlySpan<Matrix4> copies = part.Copies.Length > 0 ? part.Copies : [Matrix4.Identity];
            foreach (Matrix4 copy in copies)
            {
                Matrix4 at = place * copy;
                foreach (Vector3 corner in part.DrawnMesh?.Positions ?? [])
                {
                    Vector3 point = at.Point(corner);
                    (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
                }
            }
        }
        return Box.Between(min, max);
    }

    public void Dispose()
    {
        (_work as IDisposable)?.Dispose();
        foreach (IDisposable part in new IDisposable[] { _part, _studio, _ground, _nothing }) part.Dispose();
    }
}
