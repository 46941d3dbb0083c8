using Brackwen.ExecutingFeature;
using Brackwen.TimingFeature;
using Brackwen.Updating;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace Brackwen.RVOfferFeature;

/// <summary>Runs by the clock, also while the game is closed, and begins when a condition is met.</summary>
public abstract class RVOfferClockProgressor : AssetContent
{
    /// <summary>In seconds, asked anew at each start.</summary>
    [Needed] public DoubleCSO progressDurationRandomizer = null!;

    [Needed] public AConditionCSO progressTriggerCondition = null!;

    /// <summary>Carried out when the time is over.</summary>
    public List<AbstractAssetExecutable> progressCompleteExecutables = [];

    /// <summary>Holds the times while it runs, else zeros. It has to be saved, or a restart forgets the running time.</summary>
    [Needed] public AssetProgressible progressible = null!;

    [SavedMoment("timerStartTimestamp")] private double _timerStartTimestamp;
    [SavedMoment("timerEndTimestamp")] private double _timerEndTimestamp;
    [Saved("extraPassedTime")] private double _extraPassedTime;

    public AssetProgressible Progressible => progressible;

    private double Now => GameplayStatics.CurrentTime + _extraPassedTime;

    public double GetRemainingTime() => _timerEndTimestamp - Now;

    public void SetRemainingTime(int remainingTime) => _extraPassedTime += GetRemainingTime() - remainingTime;

    internal void TryStartTimer()
    {
        if (!progressTriggerCondition.Meets || progressible.TargetValue > 0 || progressible.CurrentValue > 0) return;
        _extraPassedTime = 0;
        _timerStartTimestamp = Now;
        _timerEndTimestamp = Now + Math.Round(progressDurationRandomizer.Value);
        progressible.SetValues(_timerStartTimestamp, _timerStartTimestamp, _timerEndTimestamp);
    }

    protected abstract void OnCompleted();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_30thSecond), Advance);
        Listen(progressTriggerCondition.OnConditionChanged, TryStartTimer);
        TryStartTimer();
    }

    private void Advance()
    {
        if (progressible.TargetValue <= 0) return;
        progressible.SetValues(_timerStartTimestamp, Now, _timerEndTimestamp);
        if (GetRemainingTime() > 0) return;
        progressible.SetValues(0, 0, 0);
        progressCompleteExecutables.ExecuteAll();
        OnCompleted();
    }
}

/// <summary>Begins anew at its end if the condition still holds.</summary>
public sealed class RVOffer_MoreLogProgressor : RVOfferClockProgressor
{
    protected override void OnCompleted() => TryStartTimer();
}

/// <summary>Waits at its end until the condition changes or somebody asks for the next start.</summary>
public sealed class RVOffer_MoreMaterialsProgressor : RVOfferClockProgressor
{
    /// <summary>Others carry this out to ask for the next start.</summary>
    public AbstractAssetExecutable? triggerStartTimerExecutableAsset;

    public CallbackList<RVOffer_MoreMaterialsProgressor> OnProgressComplete { get; set; } = new();

    protected override void OnCompleted() => OnProgressComplete.Invoke(this);

    protected override void DoResume()
    {
        base.DoResume();
        Listen(triggerStartTimerExecutableAsset?.OnExecuted, TryStartTimer);
    }
}
