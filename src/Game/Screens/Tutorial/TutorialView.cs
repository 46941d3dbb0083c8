using Engine;
using Varrow;

/// <summary>Follows all lessons: what one of them says just now is for bindings.</summary>
public sealed class TutorialView : ADataProvider
{
    /// <summary>Tells of these alone; empty for all.</summary>
    public List<TutorialStep> only = [];

    public DesignerEvent? onAnyPhaseShow, onAnyPhaseComplete, onAnyStepComplete;

    public TutorialManager? Manager { get; private set; }

    /// <summary>Null while no lesson has anything to say.</summary>
    public TutorialPhase? Phase => Steps.SelectMany(static step => step.phases).FirstOrDefault(static phase => phase is { IsShowing: true, Text: not null });

    private IEnumerable<TutorialStep> Steps => only.Count > 0 ? only : Manager == null ? [] : Manager.Steps.Concat(Manager.Others);

    protected override void OnEnabled()
    {
        Manager = TutorialManager.Instance;
        foreach (TutorialStep step in Steps)
        {
            this.Listen(step.OnAPhaseShow, HandlePhaseShow);
            this.Listen(step.OnAPhaseComplete, HandlePhaseComplete);
            this.Listen(step.OnComplete, HandleStepComplete);
        }
        EventDispatcher.Instance.AddListener(EventType.LanguageChanged, HandleLanguage);
        TriggerChangedAll();
    }

    protected override void OnDisabled()
    {
        EventDispatcher.Instance.RemoveListener(EventType.LanguageChanged, HandleLanguage);
        Manager = null;
    }

    private void HandlePhaseShow(TutorialStep step, TutorialPhase phase) => Tell(onAnyPhaseShow);

    private void HandlePhaseComplete(TutorialStep step, TutorialPhase phase) => Tell(onAnyPhaseComplete);

    private void HandleStepComplete(TutorialStep step) => Tell(onAnyStepComplete);

    private void HandleLanguage(EventType type, object? data) => TriggerChangedAll();

    private void Tell(DesignerEvent? news)
    {
        news?.Invoke();
        TriggerChangedAll();
    }
}
