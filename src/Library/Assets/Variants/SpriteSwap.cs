using Engine;

namespace Pellmark.Variant;

/// <summary>A picture that another one replaces everywhere, as nuggets replace the coin.</summary>
public sealed class SpriteSwap
{
    [Needed] public Sprite? of;
    [Needed] public Sprite? by;
}
