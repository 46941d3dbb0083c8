using Engine;

namespace Player.Graphics;

/// <summary>How a renderer shows a submesh.</summary>
internal readonly record struct Paint(Color Tint, float Glow, float Gloss, Surface Surface, bool CastsShadow)
{
    public static Paint Of(SceneMesh renderer, int submesh)
    {
        Material? material = renderer.DrawnMaterial(submesh);
        MaterialValues own = renderer.Values;
        return new(own.GetColor("color", material?.Color ?? Color.White), own.GetNumber("glow", material?.Glow ?? 0),
            own.GetNumber("gloss", material?.Gloss ?? 0), material?.Surface ?? Surface.Solid, renderer.CastsShadow);
    }

    public Item On(GpuMesh part, in Matrix4 place) =>
        new(part, new(place, Tint, Glow, Gloss), part.Box.Mapped(place), Surface, CastsShadow);
}
