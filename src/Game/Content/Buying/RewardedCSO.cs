using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>Whether the player has taken a reward.</summary>
public sealed class RewardedCSO : BoolCSO
{
    /// <summary>Decides in place of what is kept here.</summary>
    public BoolCSO? overrideRewarded;

    [Saved("selfRewarded")] private bool _isRewarded;

    /// <summary>Comes before the news of the value.</summary>
    public CallbackList<RewardedCSO> OnRewardedChanged { get; set; } = new();

    public bool Rewarded => overrideRewarded?.Value ?? _isRewarded;

    public override bool Value => Rewarded;

    protected override IEnumerable<ValueCSO?> Sources => [overrideRewarded];

    public void SetRewardedTrue() => SetRewarded(true);

    public void SetRewardedFalse() => SetRewarded(false);

    public void SetRewarded(bool rewarded)
    {
        if (rewarded == _isRewarded) return;
        _isRewarded = rewarded;
        InvokeValueChanged();
    }

    public override void InvokeValueChanged()
    {
        OnRewardedChanged.Invoke(this);
        base.InvokeValueChanged();
    }
}
