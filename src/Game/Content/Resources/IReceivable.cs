using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>One thing that the player is given.</summary>
public interface IReceivable : IDisposable
{
    CallbackList<IReceivable> OnReceived { get; set; }
    void Receive();
}

public interface IResourceReceivable : IReceivable
{
    IResource Resource { get; }
    INumber Amount { get; }
}

/// <summary>Says what the player gets, but does not hand it out.</summary>
public sealed class ResourceReceivable(IResource resource, double amount) : IResourceReceivable
{
    public CallbackList<IReceivable> OnReceived { get; set; } = new();

    public IResource Resource => resource;

    public INumber Amount { get; } = new BasicNumber(amount);

    public void Receive() { }

    public void Dispose() => Amount.Dispose();
}
