using Engine;
using KZRA.Core.CallbackLists;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Whether the player has taken a reward.</summary>
public sealed class RewardedCSO : BoolCSO
{
    /// <summary>Decides in place of what is kept here.</summary>
    public BoolCSO? overrideRewarded;

    private bool selfRewarded;

    /// <summary>Comes before the news of the value.</summary>
    public CallbackList<RewardedCSO> OnRewardedChanged { get; set; } = new();

    public bool Rewarded => overrideRewarded.OrNull()?.Value ?? selfRewarded;

    public override bool Value => Rewarded;

    protected override IEnumerable<ValueCSO?> Sources => [overrideRewarded];

    public void SetRewardedTrue() => SetRewarded(true);

    public void SetRewardedFalse() => SetRewarded(false);

    public void SetRewarded(bool rewarded)
    {
        if (rewarded == selfRewarded) return;
        selfRewarded = rewarded;
        InvokeValueChanged();
    }

    public override void InvokeValueChanged()
    {
        OnRewardedChanged.Invoke(this);
        base.InvokeValueChanged();
    }

    protected override void DoReset()
    {
        base.DoReset();
        selfRewarded = false;
    }

    protected override void DoSave(PersistentData data) => data.SetOrOmit(nameof(selfRewarded), selfRewarded, false);

    protected override void DoLoad(PersistentData data) => selfRewarded = data.Get<bool>(nameof(selfRewarded));
}
