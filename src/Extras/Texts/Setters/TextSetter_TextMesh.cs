using Engine;

namespace OstrelExtra;

/// <summary>For texts that stand in the world.</summary>
public sealed class TextSetter_TextMesh : AbstractTextSetter<WorldLabel>
{
    public override void DoSet(string s) => Text?.Text = s;
}
