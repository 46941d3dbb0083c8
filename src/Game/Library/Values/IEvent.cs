namespace OstrelExtra.DataArchitecture;

/// <summary>Something happens now and then, and it can be made to happen.</summary>
public interface IEvent
{
    /// <summary>All who listen, as one call; null if nobody does.</summary>
    Action? OnMainEvent { get; }

    void InvokeMainEvent();
}
