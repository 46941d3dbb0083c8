using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using ICondition = Varrow.ICondition;

/// <summary>One thing that a step of the tutorial shows, until the player has done it. Views make it visible.</summary>
public class TutorialPhase : AssetContent
{
    /// <summary>A player who has done this has also done the phases before it.</summary>
    public bool completeWithPrevs;

    /// <summary>A player who has done this before its step was shown doesn't need the phases after it.</summary>
    public bool completeWithNexts;

    /// <summary>When the player has done it; else a view or a feature says so.</summary>
    public ICondition? completeCondition;

    /// <summary>Raised when the phase shows, and when it goes away.</summary>
    public CallbackList<TutorialPhase> OnShow { get; set; } = new();

    public CallbackList<TutorialPhase> OnComplete { get; set; } = new();

    /// <summary>Raised when the phase is put back to its beginning, although the player has not seen or done anything.</summary>
    public CallbackList OnReset { get; set; } = new();

    public bool IsShowing { get; private set; }

    [field: Saved("isCompleted")] public bool IsCompleted { get; private set; }

    /// <summary>What somebody says to the player, if anything.</summary>
    public virtual string? Text => null;

    /// <summary>What the player can answer with a button, if anything.</summary>
    public virtual string? Answer => null;

    public virtual bool AnimateCharacter => false;

    public virtual void GiveAnswer() { }

    public void Complete()
    {
        if (IsCompleted) return;
        Logger.Log<TutorialPhase>("Tut complete: " + Name);
        (IsShowing, IsCompleted) = (false, true);
        OnComplete.Invoke(this);
    }

    public void CheckComplete()
    {
        if (completeCondition is { Meets: true }) Complete();
    }

    internal void Show()
    {
        if (IsCompleted || IsShowing) return;
        Logger.Log<TutorialPhase>("Tut showing: " + Name);
        IsShowing = true;
        OnShow.Invoke(this);
    }

    internal void Hide()
    {
        if (!IsShowing) return;
        IsShowing = false;
        OnShow.Invoke(this);
    }

    /// <summary>Tells nobody, unless the player sees it just now.</summary>
    internal void CompleteSilence()
    {
        if (IsShowing) Complete();
        else IsCompleted = true;
    }

    internal void ResetPhase()
    {
        IsShowing = IsCompleted = false;
        OnReset.Invoke();
    }

    protected override void DoReset()
    {
        base.DoReset();
        ResetPhase();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (completeCondition == null) return;
        completeCondition.Setup();
        Listen(completeCondition.Changed, CheckComplete);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        CheckComplete();
    }

    protected override void DoStop()
    {
        base.DoStop();
        if (completeCondition == null) return;
        completeCondition.TearDown();
    }
}

/// <summary>Somebody tells the player what to do.</summary>
public class TutorialPhaseSpeech : TutorialPhase
{
    /// <summary>The key of a translation.</summary>
    [LocaleKey] public string text = "";

    /// <summary>The key of what a button beside the words says, if there is one.</summary>
    [LocaleKey] public string answer = "";

    /// <summary>The player has pressed that.</summary>
    public DesignerEvent? onAnswer;

    /// <summary>The figure moves while it speaks.</summary>
    public bool animateCharacter = true;

    public override string? Text => T._(text);

    public override string? Answer => answer.Length > 0 ? T._(answer) : null;

    public override void GiveAnswer() => onAnswer?.Invoke();

    public override bool AnimateCharacter => animateCharacter;
}

/// <summary>Has other words while something holds; the first that fits counts.</summary>
public sealed class TutorialPhaseSpeechAlternate : TutorialPhaseSpeech
{
    public List<Alt> alts = [];

    /// <summary>-1 for the usual words.</summary>
    public int AltUsageIndex => alts.FindIndex(static alt => alt.condition.Value);

    public bool UseAlt => AltUsageIndex >= 0;

    public override string? Text => UseAlt ? T._(alts[AltUsageIndex].text) : base.Text;

    public sealed class Alt
    {
        [LocaleKey] public string text = "";
        [Needed] public BoolCSO condition = null!;
    }
}

/// <summary>Names the time that is left of a contest.</summary>
public sealed class TutorialPhaseSpeechOfContest : TutorialPhaseSpeech
{
    [Needed] public GenericEvent.ContestManagerCSO contest = null!;

    public override string? Text => string.Format(T._(text), TimeLeft.Write(contest.CurrentInstance?.Event?.RemainingTime ?? 0));
}

public enum TutorialMilestone
{
    None = 0,
    EarlyGameTuts = 10,
    VillageInit = 100,
}
