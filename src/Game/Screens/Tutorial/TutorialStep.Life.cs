using Varrow;

public sealed partial class TutorialStep
{
    protected override void DoReset()
    {
        base.DoReset();
        HasCompleted = _hasValidated = false;
        _lastDay = 0;
    }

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
        Watch();
    }

    protected override void DoPause()
    {
        base.DoPause();
        Unwatch();
    }

    protected override void DoStop()
    {
        base.DoStop();
        showCondition?.TearDown();
    }

    protected override void DoSave(PersistentData data)
    {
        if (HasCompleted) data.Set(HasCompletedKey, true);
        if (oncePerDay) data.Set(LastDayKey, _lastDay);
    }

    protected override void DoLoad(PersistentData data) => (HasCompleted, _lastDay) = (data.Get(HasCompletedKey, false), data.Get<int>(LastDayKey));

    private void Watch()
    {
        if (showCondition != null) showCondition.Changed += HandleShowCondition;
        if (autoCompleteCondition != null) autoCompleteCondition.OnConditionChanged += HandleAutoComplete;
        Validate();
        CheckShow();
        HandleAutoComplete();
    }

    private void Unwatch()
    {
        if (showCondition != null) showCondition.Changed -= HandleShowCondition;
        if (autoCompleteCondition != null) autoCompleteCondition.OnConditionChanged -= HandleAutoComplete;
    }

    /// <summary>What was saved may not fit the phases that there are now.</summary>
    private void Validate()
    {
        _hasValidated = true;
        if (HasCompleted)
            foreach (TutorialPhase phase in phases.FindAll(static phase => !phase.IsCompleted)) phase.CompleteSilence();
        else if (phases.Count > 0 && IsAllPhaseCompleted)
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
