using System.Runtime.InteropServices;
using Engine;

namespace Player.Graphics;

/// <summary>Draws sprites, texts, lines and particles, far ones first.</summary>
internal sealed unsafe class FlatPass : IDisposable
{
    private readonly GlProgram _program = new("flat.vert", "flat.frag");
    private readonly GlBuffer _corners = new();
    private readonly GlVertexArray _array = new();
    private readonly FlatTextures _textures = new();
    private readonly List<FlatShape> _shapes = [];
    private readonly List<Corner> _upload = [];
    private bool _canWait;

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Corner(Vector3 Place, Vector2 Texel, Color Color);

    /// <summary>What was found by <see cref="Gather"/>.</summary>
    public List<FlatShape> Shapes => _shapes;

    /// <param name="canWait">What takes long to paint may be missing for some frames.</param>
    public void Gather(SceneCamera camera, in CameraView view, bool canWait)
    {
        _canWait = canWait;
        _shapes.Clear();
        _textures.Tidy();
        for (int i = 0; i < SceneRenderer.All.Count; i++)
        {
            SceneRenderer renderer = SceneRenderer.All[i];
            if (renderer is SceneMesh || !camera.Sees(renderer.Box)) continue;
            switch (renderer)
            {
                case SceneSprite sprite: Add(sprite, camera, view); break;
                case WorldLabel label: Add(label, camera, view); break;
                case SceneLine line: Add(line, camera); break;
            }
        }
        for (int i = 0; i < ParticleEffect.All.Count; i++) Add(ParticleEffect.All[i], camera, view);
        _shapes.Sort();
    }

    /// <summary>In place of what was gathered, a shape without a size: to draw it gets the program ready.</summary>
    public void Rehearse()
    {
        _shapes.Clear();
        _shapes.Add(new() { Picture = _textures.Dot });
    }

    private void Add(SceneSprite sprite, SceneCamera camera, in CameraView view)
    {
        if (sprite.Sprite is not { } picture) return;
        float scale = sprite.Transform.LossyScale.Y;
        if (_textures.Get(picture, sprite.Size, view.PixelsPerUnitAt(sprite.Transform.Position) * scale, _canWait) is { } texture)
            Add(sprite, new(-sprite.Size / 2, sprite.Size), texture, sprite.Color, sprite.FacesCamera, camera);
    }

    private void Add(WorldLabel label, SceneCamera camera, in CameraView view)
    {
        if (label.Text == "") return;
        float scale = label.Transform.LossyScale.Y;
        (GlTexture texture, Rect place) = _textures.Get(label, view.PixelsPerUnitAt(label.Transform.Position) * scale);
        Add(label, place, texture, Color.White, label.FacesCamera, camera);
    }

    private void Add(SceneRenderer renderer, Rect place, GlTexture texture, Color color, bool facesCamera, SceneCamera camera)
    {
        Transform at = renderer.Transform;
        Vector3 scale = at.LossyScale, middle = at.Position;
        Quaternion rotation = facesCamera ? camera.Transform.Rotation : at.Rotation;
        Vector3 right = rotation * new Vector3(scale.X, 0, 0), up = rotation * new Vector3(0, scale.Y, 0);
        _shapes.Add(new(On(place.XMin, place.YMin), On(place.XMin, place.YMax), On(place.XMax, place.YMax), On(place.XMax, place.YMin),
            texture, color, color, renderer.SortingLayer, renderer.SortingOrder, camera.WorldToViewport(middle).Z));

        Vector3 On(float x, float y) => middle + right * x + up * y;
    }

    private void Add(SceneLine line, SceneCamera camera)
    {
        Matrix4 toWorld = line.InWorld ? Matrix4.Identity : line.Transform.ToWorld;
        int last = line.Points.Length - 1;
        for (int i = 0; i < last; i++)
        {
            Vector3 from = toWorld.Point(line.Points[i]), to = toWorld.Point(line.Points[i + 1]);
            Vector3 side = Vector3.Cross(to - from, camera.Transform.Forward).Normalized / 2;
            float start = (float)i / last, end = (i + 1f) / last;
            Vector3 first = side * (line.StartWidth + (line.EndWidth - line.StartWidth) * start);
            Vector3 second = side * (line.StartWidth + (line.EndWidth - line.StartWidth) * end);
            _shapes.Add(new(from - first, from + first, to + second, to - second, _textures.White,
                Color.Lerp(line.StartColor, line.EndColor, start), Color.Lerp(line.StartColor, line.EndColor, end),
                line.SortingLayer, line.SortingOrder, camera.WorldToViewport(from).Z));
        }
    }

    private void Add(ParticleEffect effect, SceneCamera camera, in CameraView view)
    {
        Quaternion facing = camera.Transform.Rotation;
        foreach (Particle particle in effect.Particles)
        {
            GlTexture? texture = _textures.Dot;
            if (particle.Sprite < effect.Sprites.Count && effect.Sprites[particle.Sprite] is { Size.Y: > 0 } sprite)
                texture = _textures.Get(sprite, sprite.Size / sprite.Size.Y, view.PixelsPerUnitAt(particle.Position) * effect.Size.Y, _canWait);
            if (texture == null) continue;
            Quaternion rotation = facing * Quaternion.AngleAxis(particle.Angle, Vector3.Forward);
            float high = particle.Size / 2, wide = high * texture.Width / texture.Height;
            Vector3 right = rotation * new Vector3(wide, 0, 0), up = rotation * new Vector3(0, high, 0), at = particle.Position;
            _shapes.Add(new(at - right - up, at - right + up, at + right + up, at + right - up, texture, particle.Color, particle.Color,
                0, 0, camera.WorldToViewport(at).Z));
        }
    }

    public void Draw(in CameraView view, in Finish finish)
    {
        if (_shapes.Count == 0) return;
        _program.Use();
        _program.Set("picture", 0);
        _program.Set("toClip", view.ToClip);
        finish.Set(_program);
        Upload();
        Gl.BlendFuncSeparate(Gl.One, Gl.OneMinusSourceAlpha, Gl.One, Gl.OneMinusSourceAlpha);
        Gl.Disable(Gl.CullFaceTest);
        for (int first = 0, end; first < _shapes.Count; first = end)
        {
            GlTexture picture = _shapes[first].Picture;
            for (end = first + 1; end < _shapes.Count && _shapes[end].Picture == picture; end++) { }
            picture.Bind(0);
            Gl.DrawArrays(Gl.Triangles, first * 6, (end - first) * 6);
        }
        Gl.Enable(Gl.CullFaceTest);
    }

    private void Upload()
    {
        _upload.Clear();
        foreach (FlatShape shape in _shapes)
        {
            // The picture's first row is its upper one.
            Corner a = new(shape.A, new(0, 1), shape.Left), b = new(shape.B, new(0, 0), shape.Left);
            Corner c = new(shape.C, new(1, 0), shape.Right), d = new(shape.D, new(1, 1), shape.Right);
            _upload.AddRange((ReadOnlySpan<Corner>)[a, b, c, a, c, d]);
        }
        _array.Bind();
        _corners.Fill<Corner>(CollectionsMarshal.AsSpan(_upload));
        for (uint i = 0; i < 3; i++)
        {
            Gl.EnableVertexAttribArray(i);
            Gl.VertexAttribPointer(i, i == 0 ? 3 : i == 1 ? 2 : 4, Gl.Float, 0, sizeof(Corner), i == 0 ? 0 : i == 1 ? 12 : 20);
        }
    }

    public void Dispose()
    {
        foreach (IDisposable part in new IDisposable[] { _program, _corners, _array, _textures }) part.Dispose();
    }
}
