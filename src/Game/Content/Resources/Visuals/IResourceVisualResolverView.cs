using Engine;
using KZRA.Core.MVC;

namespace GameFrameworkV1;

public sealed class IResourceVisualResolverView : View<IResourceVisualResolver>
{
    public Sprite? Icon => Data?.GetResourceIcon();

    /// <summary>Brings the icon into a line of text.</summary>
    public Sheet? IconSpriteAsset => Data?.GetResourceSpriteAsset();
}
