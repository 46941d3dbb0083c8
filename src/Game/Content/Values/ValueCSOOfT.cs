namespace OstrelExtra.Composition;

public abstract class ValueCSO<T> : ValueCSO, IReactive<T>
{
    public override object? GenericValue => Value;

    public abstract T Value { get; }
}
