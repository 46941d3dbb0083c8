namespace Engine;

/// <summary>The looks of one kind of <see cref="UiShape"/>: the fields there say what they mean.</summary>
public sealed class ShapeStyle : AuthoredAsset
{
    public float Radius;
    public TwoTone Face = Color.White;
    public Color Lip;
    public float LipHeight = 9;
    public Color Shadow;
    public float ShadowDrop = 8;
    public float ShadowBlur = 7;
    public Color Shine;
    public float ShineWidth = 4;
    public TwoTone Rim = Color.Clear;
    public float RimWidth = 4;
}
