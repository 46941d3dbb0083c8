using Engine;

namespace OstrelExtra.Composition;

/// <summary>The text of the first entry whose condition is true; empty if there is none.</summary>
public sealed class StringCSO_Proxy : AComposedStringCSO
{
    public List<ProxyEntry> entries = [];

    public override string? Value => entries.Find(entry => entry.condition.Value)?.target.Value ?? "";

    protected override IEnumerable<ValueCSO?> Sources => entries.SelectMany(entry => new ValueCSO[] { entry.condition, entry.target });

    public sealed class ProxyEntry
    {
        [Needed] public BoolCSO condition = null!;
        [Needed] public StringCSO target = null!;
    }
}
