using Engine;
using Qxv.AssetManager;

namespace OstrelExtra.Composition;

/// <summary>The picture of a content. What derives from it says what the picture is for.</summary>
public class IconCSO : SpriteCSO
{
    /// <summary>Has the picture in place of this one.</summary>
    public IconCSO? bridgeIcon;

    public Sprite? icon;

    /// <summary>Names an asset that is shown in place of <see cref="icon"/>.</summary>
    public AssetSelector iconSelector = new();

    public override Sprite? Value => bridgeIcon != null && bridgeIcon != this ? bridgeIcon.Value : AssetSelector.UseValue<Sprite>(iconSelector) ?? icon;
}

public sealed class RewardIconCSO : IconCSO;
