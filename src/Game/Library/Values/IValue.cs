namespace OstrelExtra.DataArchitecture;

/// <summary>Holds a value of some type.</summary>
public interface IValue;

public interface IValue<T> : IValue
{
    T Value { get; set; }
}
