using System.Globalization;
using Engine;
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.AnalyticsFeature;

/// <summary>Reports the factory levels of a world to the advertisers: they look for more players who come as far.</summary>
public sealed class AnalyticsWorker_AppLovinLevel : AssetContent
{
    [Needed] public World world = null!;

    /// <summary>The advertisers know of the first level.</summary>
    [Saved("initialLevelStarted")] private bool _initialLevelStarted;

    private string Level => (world.PrestigeIndex + 1).ToString(CultureInfo.InvariantCulture);

    protected override void DoResume()
    {
        base.DoResume();
        Listen(world.OnBeforePrestige, HandleEnd);
        Listen(world.OnPrestiged, HandleStart);
        if (_initialLevelStarted) return;
        _initialLevelStarted = true;
        Tell("level_start");
    }

    private void HandleEnd() => Tell("level_complete");

    private void HandleStart() => Tell("level_start");

    private void Tell(string name) => MAXAnalyticsHelper.TrackEvent(name, new Dictionary<string, string> { ["value"] = Level });
}

/// <summary>Tells the advertisers what players do: they look for more who do the same.</summary>
public static class MAXAnalyticsHelper
{
    public static void TrackEvent(string name, IReadOnlyDictionary<string, string> data) => Mediation.Client?.TrackEvent(name, data);
}
