using Engine;
using Varrow;

/// <summary>Asks once, before the first play, whether the player agrees to the terms.</summary>
public sealed class GdprPopup : Popup
{
    private const string StateKey = "__qx_consense_state__";

    private double _time;

    public static bool HasAgreed { get => Preferences.GetInt(StateKey) != 0; private set => Preferences.SetInt(StateKey, value ? 1 : 0); }

    public void OnAgreed()
    {
        Dismiss(false);
        HasAgreed = true;
        Analytics.OnIdfaRequest("GDPR", "accept", TimeUtils.CurrentSeconds - _time);
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _time = TimeUtils.CurrentSeconds;
        Analytics.OnIdfaRequest("GDPR", "show");
    }
}
