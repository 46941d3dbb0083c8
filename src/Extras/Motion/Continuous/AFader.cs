using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Fades something on its own object, unless it names another.</summary>
public abstract class AFader : ATweenedAnim
{
    public float toAlpha;

    /// <summary>How often it fades, at least once; −1 without end.</summary>
    public int loops;

    private float? _cachedAlpha;

    protected AFader() => time = 1;

    protected abstract float? GetAlpha();

    protected abstract void SetAlpha(float alpha);

    protected override void Begin()
    {
        _cachedAlpha = GetAlpha();
        if (_cachedAlpha is { } alpha) Play(Tween.Value(() => GetAlpha() ?? alpha, SetAlpha, toAlpha, time), loops);
    }

    protected override void Revert()
    {
        base.Revert();
        if (_cachedAlpha is { } alpha) SetAlpha(alpha);
    }
}
