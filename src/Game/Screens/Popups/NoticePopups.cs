using Engine;
using KZRA.Core;
using Varrow;
using Varrow.Idle;

/// <summary>A letter of the makers.</summary>
public sealed class SocialNoticePopup : Popup
{
    private SocialManager? _manager;
    private string _buttonKey = "";

    public string TitleText => _manager?.GetSocialNoticeVisual() is { } visual ? T._(visual.titleKey) : "";

    /// <summary>One of the notices, each time the next one.</summary>
    public string InfoText =>
        _manager?.GetSocialNoticeVisual()?.infoTextKeys.SeededShuffle(key => key + _manager.NoticeRndSeed)?.ToList() is { Count: > 0 } keys
        ? T._(keys[_manager.PopupNoticedCount % keys.Count]) : "";

    public string ButtonText => T._(_buttonKey);

    public bool HasLink => _manager is { socialLink.Length: > 0 };

    public void OnLinkPressed()
    {
        if (!HasLink) return;
        _manager!.OnNoticePopupLinkActivated();
        Dismiss(false);
        Device.OpenLink(_manager.socialLink);
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _manager = data as SocialManager;
        _buttonKey = _manager?.buttonTextKeys.GetRandom() ?? "";
        TriggerChangedAll();
    }
}

/// <param name="OnInteraction">Whether the player went to the makers' page; heard once.</param>
public sealed record FanpagePopupData(string TitleText, string MessageText, Action<bool>? OnInteraction = null);

/// <summary>Tells something that the makers say more about on their page.</summary>
public sealed class FanpagePopup : Popup
{
    private Action<bool>? _onInteraction;

    public FanpagePopupData? Data => PopupData as FanpagePopupData;

    public bool HasPage => Page.Length > 0;

    private static string Page => Universe.Instance?.SocialManager?.socialLink ?? "";

    public void OnFanpagePressed()
    {
        if (!HasPage) return;
        Device.OpenLink(Page);
        Tell(true);
    }

    public void OnClosePressed()
    {
        Dismiss(false);
        Tell(false);
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _onInteraction = Data?.OnInteraction;
        TriggerChangedAll();
    }

    private void Tell(bool went)
    {
        Action<bool>? told = _onInteraction;
        _onInteraction = null;
        told?.Invoke(went);
    }
}
