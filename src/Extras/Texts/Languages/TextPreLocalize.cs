using Engine;

namespace Varrow;

/// <summary>Empties a label before its new text comes.</summary>
public sealed class TextPreLocalize : Localizable.IPreLocalize
{
    public ILabel? text;

    public void OnPreLocalize() => text.OrNull()?.Text = "";
}
