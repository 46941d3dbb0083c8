using Engine;

namespace OstrelExtra.Composition;

/// <summary>Shows a picture that is a content.</summary>
public sealed class SpriteCSOView : ValueCSOView<SpriteCSO>
{
    /// <summary>Null until it is there.</summary>
    public Sprite? Icon => Data?.Value.OrNull();

    public bool HasIcon => Icon != null;
}
