namespace Varrow;

/// <summary>Someone outside who knows the time.</summary>
public interface ITimeServer
{
    /// <summary>The server's address, for the log.</summary>
    string Name { get; }

    /// <summary>In UTC. A server that gives no time answers the first day of all; the task does not fail.</summary>
    Task<DateTime> GetTimeAsync();
}
