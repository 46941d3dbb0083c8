namespace OstrelExtra.Composition;

/// <summary>Shows a property, and what it will be on the next level.</summary>
public sealed class PropCSOView : ValueCSOView<PropCSO>
{
    public string Label => Data?.Label ?? "";

    public string CurrentValueString => Data?.FormatValue(Data.Value) ?? "";

    public bool HasNextValue => Data?.HasNextValue ?? false;

    public string NextValueString => Data?.FormatValue(Data.NextValue) ?? "";
}
