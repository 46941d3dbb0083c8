using Varrow;

/// <summary>Which game this is, and how long it has been played.</summary>
public sealed class GameInfoPopup : Popup
{
    public string Year => TimeUtils.SecondsToDateTime(TimeUtils.CurrentSeconds).Year.ToString();

    public string Mode => "Live";

    public string Version => $"{Settings.VersionString} ({Mode})";

    public string TimePlayed => TimeUtils.FormatFullSimple(Analytics.TimePlayedSeconds + Analytics.SecondsSinceResume);
}
