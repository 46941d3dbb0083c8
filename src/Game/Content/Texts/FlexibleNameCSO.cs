using Varrow;

namespace OstrelExtra.Composition;

/// <summary>What something is called: another text, a translation or a fixed name.</summary>
public sealed class FlexibleNameCSO : AComposedStringCSO
{
    public StringTransformation stringTransformation;
    public StringCSO? nameCSO;

    /// <summary>The key of the name, if <see cref="nameCSO"/> is left out.</summary>
    [LocaleKey] public string nameKey = "";

    /// <summary>Used without another text and a key.</summary>
    public string fixedName = "";

    public override string Value => stringTransformation.TransformString(
        nameCSO != null ? nameCSO.Value ?? "" : nameKey.Length > 0 ? T._(nameKey) : fixedName);

    protected override IEnumerable<ValueCSO?> Sources => [nameCSO];
}
