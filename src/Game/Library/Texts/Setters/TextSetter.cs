/*
 * Writes the given string to the label, and does nothing while Text is null.
 */
using Engine;

namespace OstrelExtra;

public sealed class TextSetter : AbstractTextSetter<UiLabel>
{
    public override void DoSet(string s) => Text?.Text = s;
}
