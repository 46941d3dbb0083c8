namespace GameFrameworkV1;

/// <summary>One thing that the player is given.</summary>
public interface IReceivable : IDisposable
{
    event Action<IReceivable> OnReceived;
    void Receive();
}

public interface IResourceReceivable : IReceivable
{
    IResource Resource { get; }
    INumber Amount { get; }
}
