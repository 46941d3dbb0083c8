namespace Brackwen.SplitTestV2Feature;

/// <summary>The word of the platform's own service. A desktop has none, so it never names a group.</summary>
public sealed class FirebaseSplitTestRemoteConfig : ISplittestRemoteConfig
{
    private FirebaseSplitTestRemoteConfig() { }

    public static FirebaseSplitTestRemoteConfig Instance { get; } = new();

    public bool Ready => true;

    public int GetVariant(string splitTest) => 0;

    public bool HasRemoteValue(string splitTest) => false;
}
