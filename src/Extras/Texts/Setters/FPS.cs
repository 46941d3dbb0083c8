using System.Collections;
using Engine;

namespace OstrelExtra;

/// <summary>Shows in the text beside it how many frames there are in a second.</summary>
public sealed class FPS : SceneComponent
{
    /// <summary>Seconds from one measurement to the next.</summary>
    public float updateInterval = 0.2f;

    /// <summary>How many measurements before the latest one count with it.</summary>
    public int runningAverage = 8;

    private readonly Queue<double> _fpsQueue = [];
    private int _frameCount;

    protected override void OnEnabled() => StartRoutine(Measuring());

    protected override void OnDisabled() => StopRoutines();

    protected override void OnUpdate() => _frameCount++;

    private IEnumerator Measuring()
    {
        if (Get<UiLabel>() is not { } text) yield break;
        _fpsQueue.Clear();
        while (true)
        {
            _frameCount = 0;
            double start = FrameTime.RealSeconds;
            yield return Wait.RealSeconds(updateInterval);
            if (_frameCount == 0 || FrameTime.RealSeconds <= start) continue;
            _fpsQueue.Enqueue(_frameCount / (FrameTime.RealSeconds - start));
            text.Text = _fpsQueue.Average().ToString("N1");
            while (_fpsQueue.Count > runningAverage) _fpsQueue.Dequeue();
        }
    }
}
