using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Composition;
using PowerUp_2024;
using Varrow;

/// <summary>What offers boosts beside the world. The elements of the main screen show them.</summary>
public sealed class TopRightPowerUpButtonContainerCSO : ContainerCSO;

/// <summary>Offers to double the speed, some time after it was last fast.</summary>
public sealed class X2SpeedButtonCSO : ComposedSO
{
    [Needed] public PowerUpCSO x2SpeedCSO = null!;
    public PowerUpCSO? x4SpeedCSO;
    [Needed] public TimeBasedAvailableCSO timeBasedButton = null!;

    /// <summary>Raised when the offer is over and the button begins to wait for its next turn.</summary>
    public DesignerEvent? onInactiveBegin;

    private int _playing;

    public TimeBasedAvailableCSO TimeBasedButton => timeBasedButton;

    public BoolCSO Active => x2SpeedCSO.PowerUpPlayer.IsPlayingCSO;

    private IEnumerable<BoolCSO> Playing =>
        new[] { x2SpeedCSO, x4SpeedCSO }.OfType<PowerUpCSO>().Select(static powerUp => powerUp.PowerUpPlayer.IsPlayingCSO);

    /// <summary>Called when the player does not want the boost now.</summary>
    public void OnPowerUpDeny() => Wait();

    public void InvokeOnInactiveBegin() => onInactiveBegin?.Invoke();

    protected override void DoResume()
    {
        base.DoResume();
        foreach (BoolCSO playing in Playing) Listen(playing, OnPlayingChanged);
        _playing = Playing.Count(static playing => playing.Value);
        Wait();
    }

    private void OnPlayingChanged()
    {
        int before = _playing;
        _playing = Playing.Count(static playing => playing.Value);
        if (_playing < before) Wait();
    }

    private void Wait()
    {
        timeBasedButton.StartOver();
        InvokeOnInactiveBegin();
    }
}

public sealed class X2SpeedButtonCSOView : View<X2SpeedButtonCSO>
{
    /// <summary>What must hold besides the time, if anything.</summary>
    public BoolCSO? Available => Data?.TimeBasedButton.GetChild<ConditionGroupCSO>() ?? (BoolCSO?)Data?.TimeBasedButton;

    /// <summary>True if there is nothing to offer.</summary>
    public bool IgnoreLayout => Data is { } button && !button.Active.Value && Available?.Value != true;

    /// <summary>The boost is on offer, or at work.</summary>
    public bool IsShown => Data != null && !IgnoreLayout;

    public PowerUpCSO? PowerUp => Data?.x2SpeedCSO;

    protected override void Follow(X2SpeedButtonCSO data)
    {
        base.Follow(data);
        Listen(Available, TriggerChanged_Dynamic);
        Listen(data.Active, TriggerChanged_Dynamic);
    }
}

/// <summary>What a boost looks like where it is offered.</summary>
public sealed class TopRightButtonVisualConfig : ComposedSO
{
    public SupplySelector<Sprite> iconAsset = new();
    [LocaleKey] public string nameKey = "";

    /// <summary>The popup that a tap on the button opens.</summary>
    public NamedType<Popup>? popupToCall;
    public TutorialPhase? tutorialPhase;

    public SupplySelector<Sprite> IconSprite => iconAsset;

    public string DisplayName => T._(nameKey);

    public NamedType<Popup>? PopupToCall => popupToCall;

    public TutorialPhase? TutorialPhase => tutorialPhase;
}

public sealed class TopRightButtonVisualConfigView : View<TopRightButtonVisualConfig>
{
    public SupplySelector<Sprite>? IconSprite => Data?.IconSprite;

    public string DisplayName => Data?.DisplayName ?? "";

    public bool HasTutorial => TutorialPhase != null;

    public TutorialPhase? TutorialPhase => Data?.TutorialPhase;
}
