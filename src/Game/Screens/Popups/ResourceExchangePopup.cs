using Brackwen.ResourceConvertFeature;
using Varrow;

/// <summary>Sells what is missing for something.</summary>
public sealed class ResourceExchangePopup : MVCViewPopup<ResourceExchangeDisplayData>
{
    protected override bool ShouldDisposeDataOnDismissed() => true;
}
