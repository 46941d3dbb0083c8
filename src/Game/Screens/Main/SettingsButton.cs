using Varrow;

/// <summary>The gear on the main screen. It tells when something new waits behind it.</summary>
public sealed class SettingsButton : ADataProvider
{
    /// <summary>The help desk has answered.</summary>
    public bool HasNoti => HelpshiftHelper.Instance.HasNoti;

    public void OnClick() => PopupController.Instance?.Show<SettingsPopup>();

    protected override void OnEnabled() => this.Listen(HelpshiftHelper.Instance.OnStatusChanged, TriggerChangedAll);
}
