/// <summary>A question to the player.</summary>
public sealed class AlertPopupData
{
    /// <summary>With whether the player said yes.</summary>
    public Action<bool>? onInteraction;

    public string TitleText { get; set; } = "";
    public string MessageText { get; set; } = "";
    public string YesText { get; set; } = T._("General/Yes");
    public string NoText { get; set; } = T._("General/No");
    public bool HasNoButton { get; set; } = true;
    public bool HasCloseButton { get; set; }
}
