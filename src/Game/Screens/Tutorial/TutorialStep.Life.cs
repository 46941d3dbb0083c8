
public sealed partial class TutorialStep
{
    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (TutorialPhase phase in phases)
        {
            Listen(phase.OnShow, HandlePhaseShow);
            Listen(phase.OnComplete, HandlePhaseComplete);
        }
        showCondition?.Setup();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(showCondition?.Changed, HandleShowCondition);
        Listen(autoCompleteCondition?.OnConditionChanged, HandleAutoComplete);
        Validate();
        CheckShow();
        HandleAutoComplete();
    }

    protected override void DoStop()
    {
        base.DoStop();
        showCondition?.TearDown();
    }

    /// <summary>Who has seen the step when nobody counted saw it in nearly every visit: it doesn't come again.</summary>
    internal void EndIfUncounted() => _times = _times == 0 ? mostTimes : _times;

    /// <summary>What was saved may not fit the phases that there are now.</summary>
    private void Validate()
    {
        _hasValidated = true;
        if (_lastDay > 0) EndIfUncounted();
        if (repeats) HasCompleted = false;
        if (HasCompleted)
            foreach (TutorialPhase phase in phases.FindAll(static phase => !phase.IsCompleted)) phase.CompleteSilence();
        else if (!repeats && phases.Count > 0 && IsAllPhaseCompleted)
            HasCompleted = true;
        else if (!allowPartialComplete)
            foreach (TutorialPhase phase in phases) phase.ResetPhase();
    }

    private void HandleShowCondition()
    {
        if (!_hasValidated) return;
        CheckShow();
        if (allowHideWhenStillNew && IsShowing && IsNew && !ShowConditionMeet) TryHide();
    }

    private void HandleAutoComplete()
    {
        if (autoCompleteCondition is { Meets: true }) ForceComplete();
    }
}
