using Engine;
using GameFrameworkV1;

namespace Brackwen.SplitTestV2Feature;

/// <summary>The newer split tests, and what they change.</summary>
public sealed class SplitTestV2Manager : AssetContentSaveless
{
    /// <summary>In the order in which the player gets a group.</summary>
    public List<SplitTestV2> splitTests = [];

    /// <summary>In the order in which they apply it.</summary>
    public List<SplitTestV2Handler> activeHandlers = [];

    public static SplitTestV2Manager? Instance => Only<SplitTestV2Manager>();

    public IReadOnlyList<SplitTestV2> SplitTests => splitTests;

    internal void SetupTests(IReadOnlyList<ISplittestRemoteConfig> providers)
    {
        foreach (SplitTestV2 test in splitTests) Try(() => test.SetupTest(providers), test);
        foreach (SplitTestV2Handler handler in activeHandlers) Try(handler.Activate, handler);
    }

    /// <summary>One that fails keeps no player out of the other tests.</summary>
    private static void Try(Action act, EngineObject about)
    {
        try
        {
            act();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, about);
        }
    }
}
