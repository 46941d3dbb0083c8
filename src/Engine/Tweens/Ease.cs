namespace Engine;

/// <summary>How a movement gains and loses speed: <c>In</c> starts slowly, <c>Out</c> ends slowly.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    /// <summary>Swings past its ends.</summary>
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class EaseExtensions
{
    /// <summary>The part of the way covered at a part of the time, both 0 to 1.</summary>
    [DeclaredOnly]
    public static float At(this Ease ease, float time) => 0;
}
