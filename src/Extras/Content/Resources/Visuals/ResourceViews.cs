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
