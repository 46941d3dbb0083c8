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
    [field: Authored] public Surface Surface { get; set; }

    [field: Authored] public ShaderValues Values { get; } = new();

    /// <summary>Multiplies the colours of the mesh.</summary>
    public Color Color { get => Values.GetColor("color", Color.White); set => Values.Set("color", value); }

    /// <summary>0 to 1: how little light and shadow change it.</summary>
    public float Glow { get => Values.GetNumber("glow"); set => Values.Set("glow", value); }

    /// <summary>0 to 1: how much the sun mirrors in it.</summary>
    public float Gloss { get => Values.GetNumber("gloss"); set => Values.Set("gloss", value); }

    /// <summary>0 to 1: takes the colours away from what the interface shows.</summary>
    public float Grey { get => Values.GetNumber("grey"); set => Values.Set("grey", value); }

    /// <summary>How far what the interface shows runs into its surroundings, in units of the interface.</summary>
    public float Blur { get => Values.GetNumber("blur"); set => Values.Set("blur", value); }
}

/// <summary>Values of one renderer, which go before those of its materials.</summary>
public sealed class MaterialValues : ShaderValues;
