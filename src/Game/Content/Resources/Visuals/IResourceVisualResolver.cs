using Engine;
using KZRA.Core.MVC;

namespace GameFrameworkV1;

public interface IResourceVisualResolver
{
    Sprite? GetResourceIcon();

    /// <summary>Brings the icon into a line of text.</summary>
    Sheet? GetResourceSpriteAsset();

    /// <summary>Shows a cost in this resource.</summary>
    IPresenter? GetSpendablePresenter();
}
