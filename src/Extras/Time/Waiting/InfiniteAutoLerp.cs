using Engine;

namespace Quenlatch.Components;

/// <summary>Runs from 0 to 1 over and over, and tells one listener in every frame.</summary>
public sealed class InfiniteAutoLerp : SceneComponent
{
    /// <summary>In seconds.</summary>
    public float period = 1;

    private float _time;
    private IListener? _listener;

    public interface IListener
    {
        void OnAutoLerp(float t);
    }

    public void SetListener(IListener? listener) => _listener = listener;

    protected override void OnUpdate()
    {
        _time += FrameTime.Step;
        _listener?.OnAutoLerp(MathF.Min(_time / period, 1));
        if (_time >= period) _time = 0;
    }
}
