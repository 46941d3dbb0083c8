namespace Services;

/// <summary>How a server behaves.</summary>
public enum Mood
{
    Well,
    /// <summary>It takes the question and never answers.</summary>
    Silent,
    Broken,
    /// <summary>It answers something else.</summary>
    Garbage,
}
