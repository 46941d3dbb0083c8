using Engine;

namespace OstrelExtra.Composition;

/// <summary>How many of a limited number are left.</summary>
public class RemainingCSO : DoubleCSO
{
    public DoubleCSO? purchasedCount;

    public DoubleCSO? totalCount;

    /// <summary>If there is no <see cref="totalCount"/>.</summary>
    public double totalCountFixed;

    public virtual double TotalValue => totalCount.OrNull()?.Value ?? totalCountFixed;

    public virtual double PurchasedValue => purchasedCount.OrNull()?.Value ?? 0;

    public virtual double RemainingValue => Math.Max(0, TotalValue - PurchasedValue);

    public override double Value => RemainingValue;

    protected override bool DoHasPersistentData => false;

    protected override void DoBegin()
    {
        base.DoBegin();
        totalCount.Follow(OnCountChanged);
        purchasedCount.Follow(OnCountChanged);
        InvokeValueChanged();
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        InvokeValueChanged();
    }

    protected override void DoStop()
    {
        base.DoStop();
        totalCount.Follow(OnCountChanged, false);
        purchasedCount.Follow(OnCountChanged, false);
    }

    private void OnCountChanged(ValueCSO count) => InvokeValueChanged();
}
