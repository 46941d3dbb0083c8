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
    private const float Overshoot = 1.70158f;

    /// <summary>The part of the way covered at a part of the time, 0 to 1.</summary>
    public static float At(this Ease ease, float time)
    {
        if (ease == Ease.Linear) return time;
        if (time <= 0) return 0;
        if (time >= 1) return 1;
        // After Linear, each family has its three members in a row, the slow start first.
        int member = (int)ease - 1;
        Ease family = ease - member % 3;
        return (member % 3) switch
        {
            0 => Start(family, time, Overshoot),
            1 => 1 - Start(family, 1 - time, Overshoot),
            _ when time < 0.5f => Start(family, time * 2, Overshoot * 1.525f) / 2,
            _ => 1 - Start(family, 2 - time * 2, Overshoot * 1.525f) / 2,
        };
    }

    private static float Start(Ease family, float t, float overshoot) => family switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => MathF.Pow(2, 10 * t - 10),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.InBack => t * t * ((overshoot + 1) * t - overshoot),
        Ease.InElastic => -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * MathF.Tau / 3),
        Ease.InBounce => 1 - Bounce(1 - t),
        _ => t,
    };

    private static float Bounce(float t)
    {
        const float steep = 7.5625f, part = 2.75f;
        return t switch
        {
            < 1 / part => steep * t * t,
            < 2 / part => steep * (t -= 1.5f / part) * t + 0.75f,
            < 2.5f / part => steep * (t -= 2.25f / part) * t + 0.9375f,
            _ => steep * (t -= 2.625f / part) * t + 0.984375f,
        };
    }
}
