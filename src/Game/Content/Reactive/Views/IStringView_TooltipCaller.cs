using Engine;
using KZRA.Core.MVC;
using OstrelExtra;

namespace GameFrameworkV1;

/// <summary>Lets a button show a text in a bubble.</summary>
public sealed class IStringView_TooltipCaller : View<IString>
{
    public Transform? targetTransform;

    public void CallTooltip()
    {
        if (IsOn && Data?.Value is { Length: > 0 } text && targetTransform.Exists()) SimpleTooltip.Current?.Show(text, targetTransform.Position);
    }
}
