using Engine;

namespace Varrow;

/// <summary>Writes one line after another into the label of its object.</summary>
public sealed class TextConcat : SceneComponent
{
    public string separator = "\n";

    public ILabel? Text => Get<ILabel>();

    public void Clear(object? data) => Text?.Text = $"{data}";

    public void Append(object? data)
    {
        if (Text is { } label) label.Text += (label.Text.Length > 0 ? separator : "") + data;
    }
}
