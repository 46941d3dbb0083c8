using Engine;

public sealed class RippleButton : RippleBase
{
    public bool playButtonSound = true;

    /// <summary>Raised again and again while the button is held.</summary>
    public DesignerEvent? onPointerHold;

    /// <summary>What a click does, for code that follows the button.</summary>
    public DesignerEvent onClick => Click;

    protected override void OnClicked()
    {
        if (playButtonSound) Surroundings.Instance.PlayButtonSound();
    }

    protected override void OnPointerHold() => onPointerHold?.Invoke();
}
