namespace OstrelExtra.Composition;

public class RemainingCSOView : ValueCSOView2<RemainingCSO>
{
    /// <summary>True if there is no limit to count down from.</summary>
    public bool IsUnlimited => Data == null;

    public double RemainingValue => Data?.RemainingValue ?? 0;

    public double RemainingCount => RemainingValue;

    public double TotalValue => Data?.TotalValue ?? 0;

    public double PurchasedValue => Data?.PurchasedValue ?? 0;

    public bool IsFull => RemainingValue >= TotalValue;

    public bool IsEmpty => RemainingValue <= 0;

    public bool IsRemaining => RemainingValue > 0;
}

/// <inheritdoc/>
public sealed class RemainingCSOView2 : RemainingCSOView;
