/// <summary>The service that picks an advertisement among those of many advertisers, as this program reaches it.</summary>
public interface IAdKit
{
    /// <summary>An advertiser has paid for what the player saw.</summary>
    event Action<AdRevenue>? Paid;

    /// <summary>The player wants to know more of what is shown.</summary>
    event Action<Mediation.AdType>? Clicked;

    /// <summary>One that was ready has waited too long for the player: it can't be shown any more.</summary>
    event Action<Mediation.AdType>? Expired;

    /// <summary>Why the last attempt to load or show one failed; null if nobody knows.</summary>
    AdError? LastError { get; }

    Task Start();

    /// <summary>Videos for a reward are sold under this name from now on.</summary>
    void UseRewardedUnit(string unitId);

    bool IsReady(Mediation.AdType type);

    /// <returns>The last one that was loaded, or null.</returns>
    AdInfo? GetInfo(Mediation.AdType type);

    /// <returns>False if there is none at the moment.</returns>
    Task<bool> Load(Mediation.AdType type);

    /// <param name="placement">For what it is shown.</param>
    /// <param name="serverText">What the publisher's server is told once the player has earned the reward; empty if there is none.</param>
    /// <param name="displayed">Called when the player sees it.</param>
    Task<AdEnd> Show(Mediation.AdType type, string placement, string serverText, Action displayed);

    /// <summary>Tells what the player has done in the game.</summary>
    void Track(string name, IReadOnlyDictionary<string, string> data);
}

public enum AdEnd
{
    /// <summary>The player has seen nothing.</summary>
    Failed,
    Closed,
    /// <summary>The player has watched it to the end.</summary>
    Rewarded,
}

/// <param name="UnitId">The place in the game that was sold.</param>
/// <param name="Country">Where the player is, in two letters.</param>
/// <param name="Amount">In US dollars.</param>
public sealed record AdRevenue(string Network, Mediation.AdType Type, string UnitId, string Placement, string Country, double Amount);

/// <param name="UnitId">The place in the game that was sold.</param>
/// <param name="Network">The network that the advertisement comes from.</param>
/// <param name="Latency">How long it took to find it, in milliseconds.</param>
public sealed record AdInfo(string UnitId, string Network, string CreativeId, long Latency);

public sealed record AdError(int Code, string Network);
