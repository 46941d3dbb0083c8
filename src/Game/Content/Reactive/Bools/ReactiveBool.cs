namespace GameFrameworkV1;

/// <summary>Common ground of the flags that tell of their changes.</summary>
public abstract class ReactiveBool : Reactive<IBool>, IBool
{
    public abstract bool Value { get; }

    /// <summary>Stops following what it is made of.</summary>
    public virtual void Dispose() { }
}
