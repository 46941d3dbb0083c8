using OstrelExtra.Composition;
using Varrow;

/// <summary>The gear on the main screen. It tells when something new waits behind it.</summary>
public sealed class SettingsButton : ADataProvider
{
    /// <summary>The help desk has answered, or the player has won a picture.</summary>
    public bool HasNoti => HelpshiftHelper.Instance.HasNoti || NewPictures is { HasNoti: true };

    private static NotiGroupCSO? NewPictures => UserInfoCSO.Instance?.AvatarContainer?.noti;

    public void OnClick() => PopupController.Open<SettingsPopup>();

    protected override void OnEnabled()
    {
        this.Listen(HelpshiftHelper.Instance.OnStatusChanged, TriggerChangedAll);
        this.Listen(NewPictures, TriggerChangedAll);
    }
}
