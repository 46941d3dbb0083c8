using Engine;

namespace Brackwen.ExecutingFeature;

/// <summary>Demands an interval, without which there is no next time.</summary>
public sealed class TimedExecutorsHaveIntervals : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
            if (thing.Thing is AssetTimedExecutor { IsTemplate: false, interval.Seconds: <= 0 })
                content.Complain(thing, "the interval must be above 0");
    }
}
