using Engine;

namespace OstrelExtra;

/// <summary>The places in a frame where something can be updated.</summary>
[Flags]
public enum UpdateType
{
    Normal = 1,
    Late = 2,
    Fixed = 4,
}

public static class UpdateTypeExt
{
    /// <summary>True for any kind at all.</summary>
    public static bool IsAll(this UpdateType prop) => prop.Contains(UpdateType.Normal | UpdateType.Late | UpdateType.Fixed);

    /// <summary>Whether the two share a flag.</summary>
    public static bool Contains(this UpdateType prop, UpdateType prop2) => (prop & prop2) != 0;

    /// <summary>When a tween of this kind moves; in the normal step for several kinds.</summary>
    public static TweenStep ToTweenStep(this UpdateType prop) => prop switch
    {
        UpdateType.Fixed => TweenStep.Fixed,
        UpdateType.Late => TweenStep.Late,
        _ => TweenStep.Normal,
    };
}
