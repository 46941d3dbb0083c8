using Engine;

namespace OstrelExtra;

/// <summary>Makes the tweens of an object run faster or slower, those that run already too.</summary>
public sealed class TweenSpeedup : SceneComponent
{
    /// <summary>What the tweens go by.</summary>
    public EngineObject? tweenID;

    [Authored] private float _timeScale = 1;

    /// <summary>What the tweens go by if it is no engine object.</summary>
    public object? CustomTweenID { get; set; }

    public float TimeScale
    {
        get => _timeScale;
        set
        {
            if (_timeScale == value) return;
            _timeScale = value;
            UpdateTweensTimeScale();
        }
    }

    /// <summary>For new tweens of an object: 1 if nothing on it says otherwise.</summary>
    /// <param name="obj">A scene object or one of its components.</param>
    public static float GetTweenSpeed(object? obj) => ObjectUtils.GetGameObject(obj)?.Get<TweenSpeedup>()?._timeScale ?? 1;

    public void UpdateTweensTimeScale()
    {
        if ((CustomTweenID ?? tweenID) is not { } id) return;
        List<Tween> tweens = Lend<List<Tween>>.Take();
        Tweens.FindAll(id, tweens);
        foreach (Tween tween in tweens) tween.TimeScale = _timeScale;
        Lend<List<Tween>>.Return(tweens);
    }
}
