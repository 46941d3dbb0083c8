using System.Text.RegularExpressions;
using Engine;

namespace Varrow;

/// <summary>Writes a text somewhere else without its colours and lines, such as a description into a single line.</summary>
public sealed partial class TextFlatten : SceneComponent
{
    public bool removeXml = true, singleLine = true;
    public DesignerEvent<string>? target;

    [field: Authored] public string Template
    {
        get;
        set
        {
            field = value;
            Format();
        }
    } = "";

    public string Text
    {
        get
        {
            string text = removeXml ? Tags().Replace(Template, "") : Template;
            return singleLine ? text.Replace('\n', ' ') : text;
        }
    }

    public void Format() => target?.Invoke(Text);

    protected override void OnStarted() => Format();

    [GeneratedRegex("</?[a-z][^<>]*>")]
    private static partial Regex Tags();
}

/// <summary>Opens what the links of the text beside it name: pages of the web, nothing else.</summary>
public sealed class Hyperlink : SceneComponent, IClick
{
    public void OnClick(PointerEvent e)
    {
        if (Get<UiLabel>()?.LinkAt(UiRect!.PointFromScreen(e.Position)) is { } link) Device.Open(link);
    }
}
