namespace Varrow.Idle;

/// <summary>How much something brings again and again, and after how many seconds.</summary>
public sealed class CurrencyCollectorParameters : Parameters
{
    public CurrencyCollectorParameters()
    {
        BaseAmount = Number("BaseAmount", 1);
        AddAmount = Sum("AddAmount");
        FinalAmount = Product("FinalAmount", Sum("AddedAmount", BaseAmount, AddAmount), Product("Multiplier"));
        BaseDuration = Number("BaseDuration");
        AddDuration = Sum("AddDuration");
        FinalDuration = Product("FinalDuration", Sum("AddedDuration", BaseDuration, AddDuration), Product("DurationMultiplier"));
    }

    public Parameter BaseAmount { get; }

    public AbstractEvaluator AddAmount { get; }

    public IParameter FinalAmount { get; }

    public Parameter BaseDuration { get; }

    public AbstractEvaluator AddDuration { get; }

    public IParameter FinalDuration { get; }
}
