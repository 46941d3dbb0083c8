using Engine;

/// <summary>The service that brings the advertisements.</summary>
[DeclaredOnly]
public abstract class AbstractMediation
{
    /// <summary>With its place, and what and how much the player gets.</summary>
    public event Action<string, string, string>? OnRewardedAdReceivedRewardEvent { add { } remove { } }

    /// <summary>With its place.</summary>
    public event Action<string>? OnRewardedAdDismissedEvent { add { } remove { } }
}
