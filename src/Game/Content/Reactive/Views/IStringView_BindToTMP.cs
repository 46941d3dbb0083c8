using Engine;

namespace GameFrameworkV1;

/// <summary>Writes a text into a label.</summary>
public sealed class IStringView_BindToTMP : AStringWriter
{
    public ILabel? text;

    protected override void Write(string text)
    {
        if (this.text.OrNull() is { } label && label.Text != text) label.Text = text;
    }
}
