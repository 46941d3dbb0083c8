using Varrow;

/// <summary>Asks the player something, and tells the answer once.</summary>
public sealed class AlertPopup : Popup
{
    public AlertPopupData? Data { get; private set; }

    public void OnYesPressed() => Answer(true);

    public void OnNoPressed() => Answer(false);

    public void OnClosePressed() => Answer(false);

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Data = data as AlertPopupData ?? new();
        TriggerChangedAll();
    }

    private void Answer(bool yes)
    {
        Action<bool>? onInteraction = Data?.onInteraction;
        Data?.onInteraction = null;
        Dismiss(false);
        onInteraction?.Invoke(yes);
    }
}
