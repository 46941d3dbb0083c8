using Brackwen.SplitTestV2Feature;
using GameFrameworkV1;

namespace Varrow;

/// <summary>The older split tests, each in a place of its own. Those that nobody runs are left empty.</summary>
public sealed class SplitTestManager : AssetContentSaveless
{
    public SplitTest? segmentation, introVideo, leaderboardButton, notEnoughDiamond, eventTeaser;

    /// <summary>Tests that only their own offers and popups ask.</summary>
    public List<SplitTest> others = [];

    public static SplitTestManager? Instance => Only<SplitTestManager>();

    /// <summary>Whether advertisers tell kinds of players apart.</summary>
    public SplitTest? Segmentation => segmentation;

    public SplitTest? IntroVideo => introVideo;

    public SplitTest? LeaderboardButton => leaderboardButton;

    public SplitTest? NotEnoughDiamond => notEnoughDiamond;

    public SplitTest? EventTeaser => eventTeaser;

    public IEnumerable<SplitTest> Tests =>
        new[] { introVideo, notEnoughDiamond, leaderboardButton, eventTeaser, segmentation }.OfType<SplitTest>().Concat(others);

    internal void SetupTests(IReadOnlyList<ISplittestRemoteConfig> providers)
    {
        foreach (SplitTest test in Tests.Where(static test => !test.disabled))
            test.ActivateSplitTest(SplitTestV2.FindMatchingRemoteConfig(providers, test.remoteConfigType));
    }
}
