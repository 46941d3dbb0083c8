namespace OstrelExtra;

/// <summary>Tells when a whole number comes.</summary>
public sealed class IntTrigger : AValueTrigger_Single<int>;

/// <summary>Tells when exactly a number comes.</summary>
public sealed class FloatTrigger : AValueTrigger_Single<float>;

/// <summary>Tells when a text comes.</summary>
public sealed class StringTrigger : AValueTrigger_Single<string?>;

/// <summary>Tells when numbers above, below or at another one come.</summary>
public sealed class NumberCompareTrigger : AValueTrigger<double>
{
    public ComparisonOperator comparison = ComparisonOperator.Equal;
    public double compareAgainst;

    protected override bool CheckMeet(double value) => comparison.IsTrue(value, compareAgainst);
}
