using Engine;

namespace OstrelExtra;

/// <summary>Writes values into a text that stands in the world.</summary>
public sealed class TextSetter_TextMesh : AbstractTextSetter<WorldLabel>
{
    public override void DoSet(string s) => Text?.Text = s;
}
