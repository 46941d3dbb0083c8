namespace Varrow.Idle;

/// <summary>The keys of parameters that several features use.</summary>
public static class Names
{
    public const string One = "__One__", Zero = "__Zero__";

    public const string
        VideoGoldMultiplier = "VideoGoldMultiplier",
        GoldMultiplierFinal = "GoldMultiplierFinal",
        TapSpeedMultiplier = "TapSpeedMultiplier",
        VideoSpeedMultiplier = "VideoSpeedMultiplier",
        SpeedMultiplierFinal = "SpeedMultiplierFinal",
        VideoPowerMultiplier = "VideoPowerMultiplier",
        VideoCostReducer = "VideoCostReducer";
}
