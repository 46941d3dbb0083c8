namespace OstrelExtra.Composition;

/// <summary>Stands for any other value.</summary>
public sealed class SingleValueProviderCSO : ValueCSO
{
    public ValueCSO? value;

    public override object? GenericValue => value?.GenericValue;

    public override double NumberValue => value?.NumberValue ?? 0;

    protected override IEnumerable<ValueCSO?> Sources => [value];
}
