using Varrow;

/// <summary>Asks once, before the first play, whether the player agrees to the terms.</summary>
public sealed class GdprPopup : Popup
{
    private bool _tosAgreed, _iam16;
    private double _time;

    public bool ToS_Agreed { get => _tosAgreed; set => Set(ref _tosAgreed, value); }

    public bool Iam16 { get => _iam16; set => Set(ref _iam16, value); }

    /// <summary>The player has agreed to the terms and is old enough.</summary>
    public bool Consented => ToS_Agreed && Iam16;

    public void OnAgreed()
    {
        if (!Consented) return;
        Dismiss(false);
        Terms.Settle();
        Analytics.OnIdfaRequest("GDPR", "accept", TimeUtils.CurrentSeconds - _time);
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _time = TimeUtils.CurrentSeconds;
        Analytics.OnIdfaRequest("GDPR", "show");
    }

    private void Set(ref bool box, bool value)
    {
        box = value;
        TriggerChangedAll();
    }
}
