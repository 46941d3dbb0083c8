using Brackwen.Updating;

namespace Brackwen.ExecutingFeature;

public enum TriggerUpdatePhase
{
    EveryFrame = 0,
    Every1Second = 10,
    EveryHalfSecond = 20,
    EveryQuarterSecond = 21,
    Every5Seconds = 30,
    Every10Seconds = 31,
}

public static class TriggerUpdatePhases
{
    public static UpdatePhase ToPhase(this TriggerUpdatePhase phase) => phase switch
    {
        TriggerUpdatePhase.Every1Second => UpdatePhase.Normal_1s,
        TriggerUpdatePhase.EveryHalfSecond => UpdatePhase.Normal_HalfSecond,
        TriggerUpdatePhase.EveryQuarterSecond => UpdatePhase.Normal_QuarterSecond,
        TriggerUpdatePhase.Every5Seconds => Seconds(5),
        TriggerUpdatePhase.Every10Seconds => Seconds(10),
        _ => UpdatePhase.Normal,
    };

    private static UpdatePhase Seconds(float seconds) =>
        UpdatePhase.GetOrCreate(Updating.UpdateType.Normal, false, UpdatePhase.IntervalType.Second, seconds);
}
