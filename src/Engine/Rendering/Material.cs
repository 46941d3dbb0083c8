namespace Engine;

public enum Surface
{
    Solid,
    /// <summary>What lies behind shines through by the colour's alpha.</summary>
    Translucent,
    /// <summary>Adds its light to what lies behind.</summary>
    Light,
}

/// <summary>How a mesh looks. Shared by all renderers that name it; one that writes to it first takes a copy.</summary>
public class Material : AuthoredAsset
{
    [Authored] private Surface _surface;
    [Authored] private ShaderValues _values = new();

    public Surface Surface { get => _surface; set => _surface = value; }

    public ShaderValues Values => _values;

    /// <summary>Multiplies the colours of the mesh.</summary>
    public Color Color { get => _values.GetColor("color", Color.White); set => _values.Set("color", value); }

    /// <summary>0 to 1: how little light and shadow change it.</summary>
    public float Glow { get => _values.GetNumber("glow"); set => _values.Set("glow", value); }

    /// <summary>0 to 1: how much the sun mirrors in it.</summary>
    public float Gloss { get => _values.GetNumber("gloss"); set => _values.Set("gloss", value); }

    /// <summary>0 to 1: takes the colours away from what the interface shows.</summary>
    public float Grey { get => _values.GetNumber("grey"); set => _values.Set("grey", value); }

    /// <summary>How far what the interface shows runs into its surroundings, in units of the interface.</summary>
    public float Blur { get => _values.GetNumber("blur"); set => _values.Set("blur", value); }
}

/// <summary>Values of one renderer, which go before those of its materials.</summary>
public sealed class MaterialValues : ShaderValues;
