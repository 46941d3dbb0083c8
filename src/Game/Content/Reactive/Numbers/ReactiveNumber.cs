namespace GameFrameworkV1;

/// <summary>Common ground of the numbers that tell of their changes.</summary>
public abstract class ReactiveNumber : Reactive<INumber>, INumber
{
    public abstract double Value { get; }

    /// <summary>Stops following what it is made of.</summary>
    public virtual void Dispose() { }
}
