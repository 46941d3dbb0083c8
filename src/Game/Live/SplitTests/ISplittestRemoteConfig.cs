namespace Brackwen.SplitTestV2Feature;

/// <summary>An outside party that says which group of a test the player belongs to.</summary>
public interface ISplittestRemoteConfig
{
    /// <summary>False while nobody knows what it says. Then its tests have not begun.</summary>
    bool Ready { get; }

    /// <summary>0 if it names none.</summary>
    int GetVariant(string splitTest);

    bool HasRemoteValue(string splitTest);
}
