using System.Runtime.CompilerServices;
using Engine;

namespace Player.Graphics;

/// <summary>A renderer as it was last seen.</summary>
internal sealed class Shown(SceneMesh renderer)
{
    /// <summary>Trucks are larger, and so are houses.</summary>
    public const float LargeSize = 9;

    /// <summary>Thousands are asked in each frame, and each step from one object to the next waits for the memory.</summary>
    private readonly Transform _transform = renderer.Transform;
    private readonly MaterialValues _values = renderer.Values;
    private readonly Vector3 _firstPosition = renderer.Transform.Position;
    private readonly Quaternion _firstRotation = renderer.Transform.Rotation;
    private Looks _looks;

    /// <summary>Smaller details were left out.</summary>
    private float _finest = float.NaN;

    /// <summary>Everything that a picture of it depends on, as counters.</summary>
    private readonly record struct Looks(Mesh Mesh, int Shape, Matrix4[] Copies, int Place, int Paint);

    public SceneMesh Renderer => renderer;
    public Item[] Items { get; private set; } = [];
    public Box Box { get; private set; }

    /// <summary>The frame in which it was last met.</summary>
    public int Frame { get; set; }

    /// <summary>When it last changed, in real seconds.</summary>
    public double ChangedAt { get; set; }

    /// <summary>Part of the picture that is kept from frame to frame.</summary>
    public bool IsStill => Place >= 0;

    /// <summary>Among the still things; less than 0 while it moves.</summary>
    public int Place { get; set; } = -1;

    /// <summary>Stands as it came, but for bounces.</summary>
    public bool HasStayed { get; private set; } = true;

    /// <summary>Part of the pictures that show only what has stayed.</summary>
    public bool IsFurniture { get; set; }

    /// <summary>Hides what lies behind it. Only then can it be part of the kept picture.</summary>
    public bool IsSolid => Array.TrueForAll(Items, static i => i.Surface == Surface.Solid);

    public bool HasChanged(Mesh mesh) => LooksOf(mesh) != _looks;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private Looks LooksOf(Mesh mesh)
    {
        int paint = _values.Version * 2 + (renderer.CastsShadow ? 1 : 0);
        for (int i = 0; i < mesh.SubmeshCount; i++)
            if (renderer.DrawnMaterial(i) is { } material) paint = (paint * 31 + material.InstanceId) * 31 + material.Values.Version;
        return new(mesh, mesh.Version, renderer.Copies, _transform.Version, paint);
    }

    /// <summary>Looks at it again; false if nothing has changed.</summary>
    /// <param name="camera">What it does not see keeps its details, since all at once take long to work out. Null for a newcomer.</param>
    public bool Refresh(Mesh mesh, MeshStore meshes, SceneCamera? camera = null)
    {
        Looks looks = LooksOf(mesh);
        if (looks == _looks) return false;

        if (_finest != meshes.Finest && (camera == null || camera.Sees(Box))) _finest = meshes.Finest;
        GpuMesh[] parts = meshes.Get(mesh, _finest);
        HasStayed = HasStayed && (_looks == default || IsBouncing(looks));
        _looks = looks;
        Matrix4 place = _transform.ToWorld;
        Box = renderer.LocalBox.Mapped(place);
        int copies = Math.Max(renderer.Copies.Length, 1);
        if (Items.Length != parts.Length * copies) Items = new Item[parts.Length * copies];
        for (int i = 0; i < Items.Length; i++)
        {
            Matrix4 at = renderer.Copies.Length == 0 ? place : place * renderer.Copies[i % copies];
            GpuMesh part = parts[i / copies];
            Items[i] = Paint.Of(renderer, part.Submesh).On(part, at);
        }
        return true;
    }

    /// <summary>Only the size differs of something large: houses bounce when their coins are collected.</summary>
    private bool IsBouncing(in Looks looks) => Box.Size.Length > LargeSize && looks with { Place = _looks.Place } == _looks
        && _transform.Position == _firstPosition && _transform.Rotation == _firstRotation;
}
