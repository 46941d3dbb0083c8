using Brackwen.SplitTestV2Feature;

namespace Varrow;

public static partial class Analytics
{
    public static void OnSplitTestStarted(SplitTest test) { }

    public static void OnSplitTestStartedV2(SplitTestV2 test) { }
}
