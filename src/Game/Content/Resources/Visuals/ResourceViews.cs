using Engine;
using KZRA.Core.MVC;

namespace GameFrameworkV1;

public sealed class IResourceView : View<IResource>
{
    public INumber? Amount => Data?.Amount;

    public IResourceVisualResolver? VisualResolver => Data?.ResourceVisual?.LegacyVisualResolver;
}

public sealed class IResourceAmountView : View<IResourceAmount>
{
    public IResource? Resource => Data?.Resource;

    public INumber? Amount => Data?.Amount;
}

public sealed class IResourceVisualResolverView : View<IResourceVisualResolver>
{
    public Sprite? Icon => Data?.GetResourceIcon();

    /// <summary>Brings the icon into a line of text.</summary>
    public Sheet? IconSpriteAsset => Data?.GetResourceSpriteAsset();
}
