using Engine;
using KZRA.Core.MVC;
using Varrow;

/// <summary>Makes a phase of the tutorial visible: bindings follow it, and a press can complete it.</summary>
public sealed class TutorialPhaseView : View<TutorialPhase>
{
    public TutorialPhase phase = null!;

    /// <summary>If given, the phase shows only while it is the one that speaks here.</summary>
    public TutorialView? speaker;

    /// <summary>The speaker is whoever speaks on the main screen: templates can't name them.</summary>
    public bool waitsForTurn;

    /// <summary>A press does nothing before the phase shows.</summary>
    public bool onlyCompleteWhenShowing = true;

    /// <summary>What the player has done before the view came counts as news, too.</summary>
    public bool checkShowOnEnable, checkCompleteOnEnable;

    /// <summary>The phase looks whether it is done when the view comes.</summary>
    public bool tryCompleteOnEnable;

    /// <summary>The phase has come or gone.</summary>
    public DesignerEvent<TutorialPhase>? onShow;

    /// <summary>The player has done it just now.</summary>
    public DesignerEvent<TutorialPhase>? onComplete;

    public bool IsShowing => Data is { IsShowing: true } && (speaker == null || speaker.Phase == Data);

    public bool IsCompleted => Data is { IsCompleted: true };

    public string? Text => Data?.Text;

    public bool AnimateCharacter => Data is { AnimateCharacter: true };

    public void CompletePhase()
    {
        if (IsShowing || !onlyCompleteWhenShowing) Data?.Complete();
    }

    protected override void OnEnabled()
    {
        if (waitsForTurn) speaker = Scenes.FindComponent<TutorialView>();
        Setup(phase);
        if (speaker != null) speaker.DataChanged += HandleSpeaker;
        if (checkShowOnEnable && phase.IsShowing) onShow?.Invoke(phase);
        if (checkCompleteOnEnable && phase.IsCompleted) onComplete?.Invoke(phase);
        if (tryCompleteOnEnable && !phase.IsCompleted) phase.CheckComplete();
    }

    protected override void OnDisabled()
    {
        if (speaker != null) speaker.DataChanged -= HandleSpeaker;
        TearDown();
    }

    protected override void Follow(TutorialPhase data, bool follow)
    {
        if (follow)
        {
            data.OnShow += HandleChange;
            data.OnComplete += HandleComplete;
            EventDispatcher.Instance.AddListener(EventType.LanguageChanged, HandleLanguage, 0);
        }
        else
        {
            data.OnShow -= HandleChange;
            data.OnComplete -= HandleComplete;
            EventDispatcher.Instance.RemoveListener(EventType.LanguageChanged, HandleLanguage);
        }
    }

    private void HandleChange(TutorialPhase changed)
    {
        onShow?.Invoke(changed);
        TriggerChangedAll();
    }

    private void HandleComplete(TutorialPhase completed)
    {
        onComplete?.Invoke(completed);
        TriggerChangedAll();
    }

    private void HandleSpeaker(IDataProvider changed, int mask, object? data) => TriggerChangedAll();

    private void HandleLanguage(EventType type, object? data) => TriggerChangedAll();
}
