namespace Interactable;

/// <summary>A number that others follow.</summary>
public interface IDynamicNumber
{
    event Action<IDynamicNumber>? OnChanged;
    double Value { get; }
}

public interface IDynamicNumberWithSet : IDynamicNumber
{
    void SetValue(double d);
}
