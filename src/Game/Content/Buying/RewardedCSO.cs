using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Whether the player has taken a reward.</summary>
public sealed class RewardedCSO : BoolCSO
{
    private const string RewardedKey = "selfRewarded";

    /// <summary>Decides in place of what is kept here.</summary>
    public BoolCSO? overrideRewarded;

    private bool _selfRewarded;

    /// <summary>Comes before the news of the value.</summary>
    public event Action<RewardedCSO>? OnRewardedChanged;

    public bool Rewarded => overrideRewarded.OrNull()?.Value ?? _selfRewarded;

    public override bool Value => Rewarded;

    protected override IEnumerable<ValueCSO?> Sources => [overrideRewarded];

    public void SetRewardedTrue() => SetRewarded(true);

    public void SetRewardedFalse() => SetRewarded(false);

    public void SetRewarded(bool rewarded)
    {
        if (rewarded == _selfRewarded) return;
        _selfRewarded = rewarded;
        InvokeValueChanged();
    }

    public override void InvokeValueChanged()
    {
        OnRewardedChanged?.Invoke(this);
        base.InvokeValueChanged();
    }

    protected override void DoReset()
    {
        base.DoReset();
        _selfRewarded = false;
    }

    protected override void DoSave(PersistentData data) => data.SetOrOmit(RewardedKey, _selfRewarded, false);

    protected override void DoLoad(PersistentData data) => _selfRewarded = data.Get<bool>(RewardedKey);
}
