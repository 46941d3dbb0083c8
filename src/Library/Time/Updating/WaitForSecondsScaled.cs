using Engine;

namespace OstrelExtra;

/// <summary>Waits in game time that runs faster or slower for the caller.</summary>
public sealed class WaitForSecondsScaled(float t, Func<float>? timeScale = null) : ScaledWait(t, timeScale)
{
    private protected override float Step => FrameTime.Step;
}

/// <summary>Waits in real time that runs faster or slower for the caller.</summary>
public sealed class WaitForSecondsRealtimeScaled(float t, Func<float>? timeScale = null) : ScaledWait(t, timeScale)
{
    private protected override float Step => FrameTime.RealStep;
}

public abstract class ScaledWait(float duration, Func<float>? timeScaleGetter) : Wait
{
    private float _waitedTime;

    private protected abstract float Step { get; }

    protected override bool Begin() => IsOver();

    protected override bool IsOver()
    {
        float before = _waitedTime;
        _waitedTime += Step * (timeScaleGetter?.Invoke() ?? 1);
        return before >= duration;
    }
}
