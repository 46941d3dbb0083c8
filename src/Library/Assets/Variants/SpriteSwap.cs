using Engine;

namespace Pellmark.Variant;

/// <summary>A picture that another one replaces everywhere, as nuggets replace the coin.</summary>
public sealed class SpriteSwap
{
    [Needed] public Sprite of = null!;
    [Needed] public Sprite by = null!;
}
