namespace GameFrameworkV1;

/// <summary>A flag that tells of its changes.</summary>
public interface IBool : IDisposable
{
    bool Value { get; }
    event Action<IBool> OnValueChanged;
}
