namespace Brackwen.AnalyticsFeature;

/// <summary>Tells the advertisers what players do: they look for more who do the same.</summary>
public static class MAXAnalyticsHelper
{
    public static void TrackEvent(string name, IReadOnlyDictionary<string, string> data) => Mediation.Client?.TrackEvent(name, data);
}
