using Engine;
using KZRA.Core.MVC;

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
