namespace OstrelExtra.Composition;

/// <summary>How many of a limited number are left.</summary>
public class RemainingCSO : DoubleCSO
{
    public DoubleCSO? purchasedCount;

    public DoubleCSO? totalCount;

    /// <summary>The total, if <see cref="totalCount"/> is left out.</summary>
    public double totalCountFixed;

    public virtual double TotalValue => totalCount?.Value ?? totalCountFixed;

    public virtual double PurchasedValue => purchasedCount?.Value ?? 0;

    public virtual double RemainingValue => Math.Max(0, TotalValue - PurchasedValue);

    public override double Value => RemainingValue;

    protected override IEnumerable<ValueCSO?> Sources => [totalCount, purchasedCount];

    protected override void DoResume()
    {
        base.DoResume();
        InvokeValueChanged();
    }
}
