using Brackwen.SplitTestV2Feature;

namespace Varrow;

public static partial class Analytics
{
    public static void OnSplitTestStarted(SplitTest test) => TellSplitTest(test.testName, test.ActiveVariant?.name ?? NoProgress);

    public static void OnSplitTestStartedV2(SplitTestV2 test) => TellSplitTest(test.TestDisplayName, Write(test.CurrentGroupIndex));

    /// <summary>The attribution service compares the groups: it hears of every player, not only of a sample.</summary>
    private static void TellSplitTest(string name, string group) => LogEvent(ClientFlags.Appsflyer, "SplitTest",
        Overlay(Add([], [("TestName", name), ("Group", group), ("UserSource", UserSource), ("Conversion", NoProgress), ("Conversion_Metrics", NoProgress)]),
            BasicParams()));
}
