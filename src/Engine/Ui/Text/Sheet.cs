namespace Engine;

/// <summary>The little pictures that a text can hold: <c>&lt;sprite=0&gt;</c> is the first.</summary>
public sealed class Sheet : AuthoredAsset
{
    public List<Sprite> Sprites = [];
}
