using Engine;

namespace OstrelExtra;

/// <summary>Waits until a value that is counted down in every frame reaches 0.</summary>
/// <param name="deduction">How much goes off in a frame; its game time if left out.</param>
public sealed class WaitForCountdown(Func<float> getter, Action<float> setter, Func<float>? deduction = null) : Wait
{
    /// <summary>Counts frames, the present one included.</summary>
    public WaitForCountdown(int frames) : this(() => frames, rest => frames = (int)rest, () => 1) { }

    protected override bool Begin() => IsOver();

    protected override bool IsOver()
    {
        setter(getter() - (deduction?.Invoke() ?? FrameTime.Step));
        return getter() <= 0;
    }
}
