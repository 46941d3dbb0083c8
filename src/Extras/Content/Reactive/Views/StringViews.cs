using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using OstrelExtra;

namespace GameFrameworkV1;

/// <summary>Writes a text into labels, parts of longer texts and whatever else takes one.</summary>
public sealed class IStringView_BindToText : AStringWriter
{
    public List<ILabel> texts = [];
    public List<TextBuilder_V2.SerializedPartAccessor> textBuilders = [];
    public DesignerEvent<string>? textEvent;

    protected override void Write(string text)
    {
        foreach (ILabel label in texts)
            if (label.Exists() && label.Text != text) label.Text = text;
        foreach (TextBuilder_V2.SerializedPartAccessor part in textBuilders) part.SetPartTextSafe(text);
        textEvent?.Invoke(text);
    }
}

/// <summary>Lets a button show a text in a bubble.</summary>
public sealed class IStringView_TooltipCaller : View<IString>
{
    public Transform? targetTransform;

    public void CallTooltip()
    {
        if (IsOn && Data?.Value is { Length: > 0 } text && targetTransform.Exists()) SimpleTooltip.Current?.Show(text, targetTransform.Position);
    }
}
