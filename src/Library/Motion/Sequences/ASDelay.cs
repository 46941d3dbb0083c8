using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>Waits, but not while it is switched off.</summary>
public sealed class ASDelay : ActionSequencee
{
    // Even a wait of no length ends in a frame of its own.
    private const float Shortest = 0.0001f;

    /// <summary>Takes a time from the range instead.</summary>
    public bool rndTime;

    public Vector2 timeRange = new(1, 2);

    /// <summary>Whatever the speed of the game.</summary>
    public bool realtime;

    /// <summary>The part of the time that has passed.</summary>
    public DesignerEvent<float>? onProgress;

    private float _duration;
    private float? _remaining;

    /// <summary>In seconds. A new one counts when it next begins.</summary>
    [field: Authored] public float Time { get; set; } = 1;

    protected override void DoBegin() =>
        _remaining = _duration = MathF.Max(Shortest, rndTime ? GameRandom.Range(timeRange.X, timeRange.Y) : Time);

    protected override void DoFinish() => _remaining = null;

    protected override void DoStop() => _remaining = null;

    protected override void OnUpdate()
    {
        if (_remaining == null) return;
        _remaining -= realtime ? FrameTime.RealStep : FrameTime.Step;
        onProgress?.Invoke(Math.Clamp(1 - _remaining.Value / _duration, 0, 1));
        if (_remaining <= 0) Finish();
    }
}
