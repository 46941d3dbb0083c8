using Varrow;

/// <summary>Asks the player something, and tells the answer once.</summary>
public sealed class AlertPopup : Popup
{
    private const float DismissDuration = 0.2f;

    public AlertPopupData? Data { get; private set; }

    public void OnYesPressed() => Answer(true);

    public void OnNoPressed() => Answer(false);

    public void OnClosePressed() => Answer(false);

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Data = data as AlertPopupData ?? new();
        TriggerChangeAll();
    }

    private void Answer(bool yes)
    {
        Action<bool>? onInteraction = Data?.onInteraction;
        Data?.onInteraction = null;
        Dismiss(false, DismissDuration);
        onInteraction?.Invoke(yes);
    }
}
