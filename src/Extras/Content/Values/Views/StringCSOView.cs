using OstrelExtra.Composition;

public sealed class StringCSOView : ValueCSOView<StringCSO>
{
    public string? String => Data?.Value;

    /// <summary>For a text that is the key of a translation.</summary>
    public string LocalizedString => Data?.Value is { } key ? T._(key) : "";
}
