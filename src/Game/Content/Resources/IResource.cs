namespace GameFrameworkV1;

/// <summary>Something that is gained and spent.</summary>
public interface IResource
{
    /// <summary>With what was added, or taken away as a negative number.</summary>
    event Action<IResource, double> OnAmountChanged;

    INumber Amount { get; }

    void AddAmount(double value);
    void RemoveAmount(double value);
}
