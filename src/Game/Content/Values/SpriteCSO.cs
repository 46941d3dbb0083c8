using Engine;

namespace OstrelExtra.Composition;

/// <summary>A picture that is a content.</summary>
public abstract class SpriteCSO : ObjectCSO<Sprite>
{
    protected override bool DoHasPersistentData => false;
}
