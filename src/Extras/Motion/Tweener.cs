using Engine;

namespace Varrow;

/// <summary>A number, some numbers or a colour, as authors write it.</summary>
public sealed class PrimitiveData
{
    public enum Type { Bool, Int, Float, Double, Vector2, Vector3, Vector4, Color }

    public Type type;
    public double doubleValue;

    /// <summary>The value, if it is a vector or a colour.</summary>
    public Vector4 vector4Value;

    /// <summary>The value as an object of the type.</summary>
    public object Value => type switch
    {
        Type.Bool => doubleValue > 0,
        Type.Int => (int)doubleValue,
        Type.Float => (float)doubleValue,
        Type.Double => doubleValue,
        Type.Vector2 => new Vector2(vector4Value.X, vector4Value.Y),
        Type.Vector3 => new Vector3(vector4Value.X, vector4Value.Y, vector4Value.Z),
        Type.Vector4 => vector4Value,
        _ => new Color(vector4Value.X, vector4Value.Y, vector4Value.Z, vector4Value.W),
    };

    /// <summary>A value of this type on the way to it. Whole numbers stay whole.</summary>
    internal PrimitiveData On(PrimitiveData from, float part, bool relative)
    {
        // Without what stands after the point.
        (double start, double end) = (from.doubleValue, doubleValue);
        if (type == Type.Int) (start, end) = (Math.Truncate(start), Math.Truncate(end));
        double number = start + (relative ? end : end - start) * part;
        return new()
        {
            type = type,
            doubleValue = type == Type.Int ? Math.Round(number) : number,
            vector4Value = from.vector4Value + (relative ? vector4Value : vector4Value - from.vector4Value) * part,
        };
    }
}

/// <summary>Leads a member of anything from one value to another. Events start and steer it.</summary>
public sealed class Tweener : SceneComponent
{
    public PrimitiveData startValue = new();

    /// <summary>Where the tween ends. The type of this value decides for both.</summary>
    public PrimitiveData endValue = new();

    /// <summary>Seconds.</summary>
    public float duration = 1;

    public DataBinder.Member? target;
    public bool pauseOnDisable;

    /// <summary>A finished one can't start again; <see cref="Run"/> always can.</summary>
    public bool autoKill = true;

    public float delay;
    public Ease ease = Ease.OutQuad;

    /// <summary>Goes from the end to the start.</summary>
    public bool from;

    /// <summary>The end counts from the start.</summary>
    public bool relative;

    /// <summary>−1 is without end.</summary>
    public int loops = 1;

    public LoopKind loopType;

    private Tween? _tween;

    public void Run()
    {
        Stop();
        if (endValue.type == PrimitiveData.Type.Bool)
        {
            Logger.Error<Tweener>(this, "No tween created");
            return;
        }
        _tween = Tween.Number(0, 1, duration, Show).Ease(ease).Delay(delay).Loop(loops, loopType).Link(Object)
            .OnKilled(() => _tween = null);
        if (!autoKill) _tween.Keep();
    }

    /// <summary>Stops the tween. The target keeps the value that it has.</summary>
    public void Stop() => _tween?.Kill();

    public void Pause() => _tween?.IsPaused = true;

    /// <summary>Pauses it if it runs.</summary>
    public void Resume() => _tween?.IsPaused = !_tween.IsPaused;

    public void Restart() => _tween?.Restart();

    protected override void OnDisabled()
    {
        if (pauseOnDisable) Pause();
    }

    private void Show(float part) => target?.SetValue(endValue.On(startValue, from ? 1 - part : part, relative).Value);
}
