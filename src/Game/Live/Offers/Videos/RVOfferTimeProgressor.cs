using Brackwen.ExecutingFeature;
using Brackwen.TimingFeature;
using Brackwen.Updating;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace Brackwen.RVOfferFeature;

/// <summary>Counts down again and again, but only while the game runs and a condition is met.</summary>
public sealed class RVOfferTimeProgressor : AssetContent
{
    /// <summary>In seconds.</summary>
    [Needed] public DoubleCSO progressDuration = null!;

    [Needed] public AConditionCSO progressCondition = null!;

    /// <summary>Done at the end of each countdown.</summary>
    public List<AbstractAssetExecutable> progressCompleteExecutables = [];

    public bool bindToProgressible;

    /// <summary>Shows the countdown. Where that goes on after a restart, this has to be saved, too.</summary>
    public AssetProgressible? progressible;

    /// <summary>The countdown goes on after a restart.</summary>
    public bool saveRemainingTime;

    [Saved("remainingTime")] private double _remainingTime;

    public AssetProgressible? Progressible => progressible;

    protected override bool DoHasPersistentData => saveRemainingTime;

    public double GetRemainingTime() => _remainingTime;

    public void SkipRemainingTimeTo(double time) => _remainingTime = time;

    public void RestartTimer()
    {
        _remainingTime = progressDuration.Value;
        if (bindToProgressible) progressible!.SetValues(0, 0, _remainingTime);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_30thSecond), Advance);
    }

    private void Advance(float seconds)
    {
        if (!progressCondition.Meets) return;
        if (_remainingTime > 0)
        {
            _remainingTime -= seconds;
            if (bindToProgressible) progressible!.SetCurrentValue(progressible.TargetValue - _remainingTime);
            if (_remainingTime > 0) return;
            progressCompleteExecutables.ExecuteAll();
        }
        RestartTimer();
    }
}

public sealed class RVOfferExecutable_RestartTimer : AbstractAssetExecutable
{
    [Needed] public RVOfferTimeProgressor rvOfferTimeProgressor = null!;

    protected override void DoExecute() => rvOfferTimeProgressor.RestartTimer();
}
