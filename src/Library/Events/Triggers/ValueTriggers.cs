namespace OstrelExtra;

/// <summary>Waits for one value.</summary>
public abstract class AValueTrigger_Single<T> : AValueTrigger<T>
{
    public T requiredValue = default!;

    protected override bool CheckMeet(T value) => EqualityComparer<T>.Default.Equals(value, requiredValue);
}

/// <summary>Tells when true or false comes.</summary>
public sealed class BoolTrigger : AValueTrigger_Single<bool>;
