using Engine;

namespace OstrelExtra;

/// <summary>One hand that someone has asked for.</summary>
public sealed class PointerRequest(UiRect targetRect, object requestedObject, float duration, UiRect spawnedHand)
{
    private float _timer;

    public UiRect TargetRect => targetRect;
    public object RequestedObject => requestedObject;

    /// <summary>How many seconds the hand stays.</summary>
    public float Duration => duration;

    public UiRect SpawnedHand => spawnedHand;

    /// <summary>How many seconds it has been there.</summary>
    public float Timer => _timer;

    public bool IsExpired => _timer >= duration;

    public void ProgressTime(float dt) => _timer += dt;
}
