using Engine;

namespace Varrow;

/// <summary>Shows the graphic beside it out of focus.</summary>
public sealed class Blur : SceneComponent, IMaterialChange
{
    public Color color = Color.White;

    /// <summary>In units of the interface.</summary>
    public float width = 12;

    private readonly Material _material = new() { Surface = Surface.Translucent };

    /// <summary>0 to 1.</summary>
    [field: Authored] public float Strength
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = 1;

    /// <summary>Shows what was changed since.</summary>
    public void Apply() => (_material.Color, _material.Blur) = (color, width * Strength);

    Material IMaterialChange.Change(Material? material) => _material;

    protected override void OnEnabled() => Apply();
}
