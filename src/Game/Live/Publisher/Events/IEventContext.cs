namespace Selvane.Sdk;

/// <summary>What the publisher's client knows and every event tells.</summary>
public interface IEventContext
{
    /// <summary>Null or empty until the publisher has given the player one.</summary>
    string? PlayerId { get; }

    string? SessionId { get; }

    /// <summary>What the party that knows where players come from calls this device.</summary>
    string AppsFlyerId { get; }

    string Store { get; }

    int LevelNumber { get; }

    /// <summary>How the configuration in effect was obtained.</summary>
    ConfigLoadType ConfigLoadType { get; }

    string? ConfigCalver { get; }

    bool IsDefaultConfig { get; }

    /// <summary>When the client was made.</summary>
    DateTime RootInitTime { get; }

    float AverageFPS { get; }

    /// <summary>Later events, also those of later runs, tell this level.</summary>
    void SetLevel(int levelNumber, string levelName, bool levelEnd);

    /// <inheritdoc cref="SetLevel"/>
    void SetLevelNumber(int levelNumber);
}
