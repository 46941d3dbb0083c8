using Engine;
using KZRA.Core.CallbackLists;
using Varrow;

/// <summary>Follows all lessons: what one of them says just now is for bindings.</summary>
public sealed class TutorialView : ADataProvider
{
    [RunState] private static readonly List<TutorialView> Speakers = [];

    /// <summary>Tells of these alone; empty for all.</summary>
    public List<TutorialStep> only = [];

    public DesignerEvent? onAnyPhaseShow, onAnyPhaseComplete, onAnyStepComplete;

    /// <summary>Raised when another phase may speak on the screen.</summary>
    [field: RunState] public static CallbackList OnSpeech { get; } = new();

    public TutorialManager? Manager { get; private set; }

    /// <summary>Null while no lesson has anything to say.</summary>
    public TutorialPhase? Phase => Speaking?.phases.Find(HasWords);

    /// <summary>A button beside the words does what they are about.</summary>
    public bool HasAnswer => Phase?.Answer != null;

    /// <summary>Whether the player reads its sentence just now.</summary>
    public static bool Speaks(TutorialPhase phase) => Speakers.Exists(speaker => speaker.Phase == phase);

    private TutorialStep? Speaking => Steps.FirstOrDefault(static step => step.phases.Exists(HasWords) && step.manager.MaySpeak(step));

    private IEnumerable<TutorialStep> Steps => only.Count > 0 ? only : Manager == null ? [] : Manager.Steps.Concat(Manager.Others);

    /// <summary>The player presses the button beside the words.</summary>
    public void GiveAnswer() => Phase?.GiveAnswer();

    protected override void OnEnabled()
    {
        Manager = TutorialManager.Instance;
        Speakers.Add(this);
        foreach (TutorialStep step in Steps)
        {
            this.Listen(step.OnAPhaseShow, () => Tell(onAnyPhaseShow));
            this.Listen(step.OnAPhaseComplete, () => Tell(onAnyPhaseComplete));
            this.Listen(step.OnComplete, () => Tell(onAnyStepComplete));
        }
        this.Listen(EventDispatcher.News(EventType.LanguageChanged), TriggerChangedAll);
        TellChange();
    }

    protected override void OnResumed()
    {
        Manager?.BeginVisit();
        TellChange();
    }

    protected override void OnDisabled()
    {
        Speakers.Remove(this);
        Manager = null;
        OnSpeech.Invoke();
    }

    private void Tell(DesignerEvent? news)
    {
        news?.Invoke();
        TellChange();
    }

    private static bool HasWords(TutorialPhase phase) => phase is { IsShowing: true, Text: not null };

    private void TellChange()
    {
        // Some news has no words: it comes as a popup.
        if (Steps.FirstOrDefault(static step => step.IsShowing && step.manager.MaySpeak(step)) is { } step) step.manager.Hear(step);
        TriggerChangedAll();
        OnSpeech.Invoke();
    }
}
