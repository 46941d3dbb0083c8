using Engine;

namespace Selvane.Sdk;

/// <summary>How many pictures a second the player sees.</summary>
public sealed class FPSCounter
{
    private readonly float _updateInterval;
    private int _frames;
    private float _seconds;

    /// <param name="updateInterval">The seconds over which the average is taken.</param>
    public FPSCounter(ApplicationCallbackListener listener, float updateInterval)
    {
        _updateInterval = updateInterval;
        listener.OnUpdateEvent += Count;
    }

    public float CurrentAverageFPS { get; private set; }

    private void Count()
    {
        float step = FrameTime.RealStep;
        if (CurrentAverageFPS == 0 && step > 0) CurrentAverageFPS = 1 / step;
        _frames++;
        _seconds += step;
        if (_seconds < _updateInterval) return;
        CurrentAverageFPS = _frames / _seconds;
        _frames = 0;
        _seconds %= _updateInterval;
    }
}
