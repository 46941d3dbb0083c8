namespace OstrelExtra.Composition;

/// <summary>Puts texts into another one, at {0}, {1} and so on. Other braces stay.</summary>
public sealed class StringBuilderCSO : AComposedStringCSO
{
    /// <summary>The text that the others are put into.</summary>
    public DynamicStringEntry formatter = new();
    public List<DynamicStringEntry> formatees = [];

    public override string Value
    {
        get
        {
            string text = formatter.Value;
            for (int i = 0; i < formatees.Count; i++) text = text.Replace($"{{{i}}}", formatees[i].Value);
            return text;
        }
    }

    protected override IEnumerable<ValueCSO?> Sources => formatees.Prepend(formatter).Select(entry => entry.value);
}
