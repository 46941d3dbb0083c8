using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>How the tweens of a motion run.</summary>
public class ConfigTween
{
    /// <summary>Seconds.</summary>
    public float delay;

    /// <summary>How often it runs, at least once; −1 without end.</summary>
    public int loops;
    public LoopKind loopType;

    /// <summary>The end is counted from where things stand.</summary>
    public bool relative;
    public bool realTime;
    public TweenStep updateType;
    public ConfigEase? easing = new();
}

public class ConfigEase
{
    public EaseType type;

    /// <summary>For the type <see cref="EaseType.Ease"/>.</summary>
    public Ease ease = Ease.OutQuad;

    /// <summary>For the type <see cref="EaseType.Curve"/>.</summary>
    public Curve curve = new(new(0, 0), new CurveKey(1, 1));
}

public enum EaseType
{
    /// <summary>Moves as the kind of motion has it.</summary>
    None = 0,
    Ease = 1,
    Curve = 2,
}
