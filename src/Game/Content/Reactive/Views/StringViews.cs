using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using OstrelExtra;

namespace GameFrameworkV1;

public sealed class IStringView : ReactiveView<IString>
{
    public string? Value => Data?.Value;
}

/// <summary>Common ground of views that write a text somewhere, at once and whenever it changes.</summary>
public abstract class AStringWriter : View<IString>
{
    /// <summary>What is shown, with the text at {0}; the text alone if left out.</summary>
    public string format = "";

    protected override void Follow(IString data)
    {
        Listen(data, Write);
        Write();
    }

    protected abstract void Write(string text);

    private void Write() => Write((format.Length > 0 ? string.Format(format, Data!.Value) : Data!.Value) ?? "");
}

/// <summary>Writes a text into a label.</summary>
public sealed class IStringView_BindToTMP : AStringWriter
{
    public ILabel? text;

    protected override void Write(string text)
    {
        if (this.text.OrNull() is { } label && label.Text != text) label.Text = text;
    }
}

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
