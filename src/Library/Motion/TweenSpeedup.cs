using Engine;

namespace OstrelExtra;

/// <summary>Makes the tweens of an object run faster or slower, those that run already too.</summary>
public sealed class TweenSpeedup : SceneComponent
{
    /// <summary>What the tweens go by.</summary>
    public EngineObject? tweenID;

    /// <summary>What the tweens go by if it is no engine object.</summary>
    public object? CustomTweenID { get; set; }

    [field: Authored] public float TimeScale
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            UpdateTweensTimeScale();
        }
    } = 1;

    /// <summary>For new tweens of an object: 1 if nothing on it says otherwise.</summary>
    /// <param name="obj">A scene object or one of its components.</param>
    public static float GetTweenSpeed(object? obj) => ObjectUtils.GetGameObject(obj)?.Get<TweenSpeedup>()?.TimeScale ?? 1;

    public void UpdateTweensTimeScale()
    {
        if ((CustomTweenID ?? tweenID) is not { } id) return;
        List<Tween> tweens = Lend<List<Tween>>.Take();
        Tweens.FindAll(id, tweens);
        foreach (Tween tween in tweens) tween.TimeScale = TimeScale;
        Lend<List<Tween>>.Return(tweens);
    }
}
