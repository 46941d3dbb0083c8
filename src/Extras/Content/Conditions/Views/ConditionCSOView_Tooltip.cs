namespace OstrelExtra.Composition;

/// <summary>Lets buttons show in a bubble what the player has to do.</summary>
public sealed class ConditionCSOView_Tooltip : ConditionCSOView
{
    public void ShowTooltip() => Show(ConditionText);

    /// <summary>For a text that is the key of a translation.</summary>
    public void ShowTooltip_Localized() => Show(ConditionText is { } key ? T._(key) : null);

    private void Show(string? text)
    {
        if (!string.IsNullOrEmpty(text)) SimpleTooltip.Current?.Show(text, Transform.Position);
    }
}
