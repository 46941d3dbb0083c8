using Brackwen.NewFeatureAnnouncementFeature;
using Engine;
using Varrow;

/// <summary>Brings letters of the makers that no server has sent.</summary>
public sealed class NewsBench : SceneComponent
{
    [Needed] public SocialManager letters = null!;
    [Needed] public NewFeatureAnnouncement announcement = null!;

    /// <summary>The news in the form in which the publisher sends them.</summary>
    public string whatIsNew = "";

    public void Write(string type)
    {
        letters.Take(SocialNoticeTypeUtils.GetType(type), -1);
        letters.OnNoticePopupShown();
        PopupController.Open<SocialNoticePopup>(letters);
    }

    public void Announce()
    {
        announcement.ApplyRemoteConfig(whatIsNew);
        PopupController.Open<NewFeatureAnnouncementPopup>(announcement);
    }

    public void Refer(string message) => PopupController.Open<FanpagePopup>(new FanpagePopupData("Notice", message));
}
