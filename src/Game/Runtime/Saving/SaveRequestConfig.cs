namespace Brackwen;

/// <summary>How urgent it is to save for a reason, and who else hears of it.</summary>
public sealed class SaveRequestConfig
{
    public SaveRequestSource source;

    /// <summary>The request saves at once, whatever the score.</summary>
    public bool important;

    /// <summary>What a request adds to the score, unless it is important.</summary>
    public float saveScore = 5;

    /// <summary>A copy of what is saved goes to the player's cloud.</summary>
    public bool cloudsave;

    /// <summary>The server hears how far the player has come.</summary>
    public bool postProgress;
}
