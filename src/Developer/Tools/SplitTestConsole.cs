using Brackwen.SplitTestV2Feature;
using Engine;
using OstrelExtra.Debugging;
using Varrow;

/// <summary>All split tests, with the group in effect. What a party names from afar is marked with "[R]".</summary>
[DebugAutoItemGUI("Split tests")]
public sealed class SplitTestConsole : DebugItem_GUI.IGUI
{
    /// <summary>Whether all parties have said which groups the player is in.</summary>
    public static string RemoteConfig => $"Remote Config ({(SplitTestHub.Providers.All(static party => party.Ready) ? "Ready" : "Not ready")})";

    public void OnGUI(DebugPanel panel)
    {
        panel.Label(RemoteConfig);
        foreach (SplitTest test in SplitTestManager.Instance?.Tests ?? [])
            panel.Label(Title(test.testName, test.remoteConfigType, test.testName) + string.Join(", ", test.variants.Select(variant =>
                variant == test.ActiveVariant ? $"<{variant.name}>" : variant.name)));
        foreach (SplitTestV2 test in SplitTestV2Manager.Instance?.SplitTests ?? [])
            panel.Label(Title(test.TestDisplayName, test.remoteConfigType, test.remoteConfigKey) + $"group {test.CurrentGroupIndex}");
    }

    private static string Title(string name, SplitTestV2.RemoteConfigType type, string key) =>
        $"{(SplitTestV2.FindMatchingRemoteConfig(SplitTestHub.Providers, type).HasRemoteValue(key) ? "[R] " : "")}{name}: ";
}
