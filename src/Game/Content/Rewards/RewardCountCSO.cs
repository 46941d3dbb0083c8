using KZRA.Core.CallbackLists;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Counts something of one kind of reward, such as the dice of a board game. A new game begins with 0.</summary>
public class RewardCountCSO : DoubleCSO
{
    private const string CountKey = "Count";

    public RewardType rewardType;

    /// <summary>Holds from waking up until the save is loaded.</summary>
    public double defaultCount;

    /// <summary>Comes before the news of the value.</summary>
    public CallbackList<RewardCountCSO> OnCountChanged { get; set; } = new();

    public RewardType RewardType => rewardType;

    /// <summary>Writing it tells nobody.</summary>
    public double Count { get; set; }

    public override double Value => Count;

    /// <summary>Tells everyone, also when the count is the same.</summary>
    public void SetCount(double d)
    {
        Count = d;
        InvokeCountChanged();
    }

    public void SetCount_CSO(ValueCSO value) => SetCount(value.NumberValue);

    public void ChangeCount(double d) => SetCount(Count + d);

    public void ChangeCount_CSO(ValueCSO value) => ChangeCount(value.NumberValue);

    public virtual void InvokeCountChanged()
    {
        OnCountChanged.Invoke(this);
        InvokeValueChanged();
    }

    protected override void DoReset()
    {
        base.DoReset();
        Count = defaultCount;
    }

    protected override void DoSave(PersistentData data) => data.Set(CountKey, Count);

    protected override void DoLoad(PersistentData data) => Count = data.Get<double>(CountKey);
}
