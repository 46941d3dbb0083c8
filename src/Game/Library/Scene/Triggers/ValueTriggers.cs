namespace OstrelExtra;

/// <summary>The condition: the value is the required one.</summary>
public abstract class AValueTrigger_Single<T> : AValueTrigger<T>
{
    public T requiredValue = default!;

    protected override bool CheckMeet(T value) => EqualityComparer<T>.Default.Equals(value, requiredValue);
}

public sealed class BoolTrigger : AValueTrigger_Single<bool>;

public sealed class IntTrigger : AValueTrigger_Single<int>;

public sealed class FloatTrigger : AValueTrigger_Single<float>;

public sealed class StringTrigger : AValueTrigger_Single<string?>;

/// <summary>The condition: the value stands in a relation to a number.</summary>
public sealed class NumberCompareTrigger : AValueTrigger<double>
{
    public ComparisonOperator comparison = ComparisonOperator.Equal;
    public double compareAgainst;

    protected override bool CheckMeet(double value) => comparison.IsTrue(value, compareAgainst);
}
