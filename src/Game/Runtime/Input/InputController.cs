using Engine;
using KZRA.Core.CallbackLists;

/// <summary>Fingers on the world. Those that went down on the interface are none of its business.</summary>
public sealed class InputController : SceneComponent
{
    /// <summary>What takes longer moves the view instead of flinging it.</summary>
    private const float SwipeSeconds = 0.125f;

    private static InputController? _main;
    private static CallbackList<Finger, int>? _onGameFinger;
    private static CallbackList<Finger>? _onGameFingerDown, _onGameFingerUp, _onGameFingerSwipe, _onGameFingerTap;
    private static CallbackList<float>? _onGameFingerPinch;

    static InputController() => RunReset.Register(() =>
    {
        _main = null;
        _onGameFinger = null;
        _onGameFingerDown = _onGameFingerUp = _onGameFingerSwipe = _onGameFingerTap = null;
        _onGameFingerPinch = null;
    });

    /// <summary>Every frame for every finger, with its place among them.</summary>
    public static event Action<Finger, int>? OnGameFinger { add => _onGameFinger += value; remove => _onGameFinger -= value; }

    public static event Action<Finger>? OnGameFingerDown { add => _onGameFingerDown += value; remove => _onGameFingerDown -= value; }

    public static event Action<Finger>? OnGameFingerUp { add => _onGameFingerUp += value; remove => _onGameFingerUp -= value; }

    /// <summary>Quick, and with one finger only.</summary>
    public static event Action<Finger>? OnGameFingerSwipe { add => _onGameFingerSwipe += value; remove => _onGameFingerSwipe -= value; }

    /// <summary>With one finger only.</summary>
    public static event Action<Finger>? OnGameFingerTap { add => _onGameFingerTap += value; remove => _onGameFingerTap -= value; }

    /// <summary>How much wider apart the fingers are than in the last frame: above 1 they spread, below they close.</summary>
    public static event Action<float>? OnGameFingerPinch { add => _onGameFingerPinch += value; remove => _onGameFingerPinch -= value; }

    /// <summary>Those that are down, in the order in which they came.</summary>
    public List<Finger> CurrGameFingers { get; } = [];

    protected override void OnEnabled() => _main ??= this;

    protected override void OnDisabled()
    {
        if (_main != this) return;
        _main = null;
        CurrGameFingers.Clear();
    }

    protected override void OnUpdate()
    {
        if (_main != this) return;
        foreach (Finger finger in Input.Fingers)
            if (!finger.BeganOverInterface) Follow(finger);
        Pinch();
    }

    private void Follow(Finger finger)
    {
        if (finger.IsNew)
        {
            CurrGameFingers.Add(finger);
            _onGameFingerDown?.Invoke(finger);
        }
        int index = CurrGameFingers.IndexOf(finger);
        if (index < 0) return;
        _onGameFinger?.Invoke(finger, index);
        if (finger.IsSwipe && finger.Age <= SwipeSeconds && !IsMultiTouching()) _onGameFingerSwipe?.Invoke(finger);
        if (finger.IsTap && !IsMultiTouching()) _onGameFingerTap?.Invoke(finger);
        if (finger.IsLifted && CurrGameFingers.Remove(finger)) _onGameFingerUp?.Invoke(finger);
    }

    private static void Pinch()
    {
        Vector2 center = default, previousCenter = default;
        foreach (Finger finger in Input.Fingers)
        {
            if (finger.BeganOverInterface) return;
            center += finger.Position / Input.Fingers.Count;
            previousCenter += finger.PreviousPosition / Input.Fingers.Count;
        }
        float distance = 0, previousDistance = 0;
        foreach (Finger finger in Input.Fingers)
        {
            distance += (finger.Position - center).Length;
            previousDistance += (finger.PreviousPosition - previousCenter).Length;
        }
        // One finger has no distance from itself; two that start on the same spot have no scale yet.
        if (Input.Fingers.Count > 1 && distance > 0 && previousDistance > 0 && distance != previousDistance)
            _onGameFingerPinch?.Invoke(distance / previousDistance);
    }

    private static bool IsMultiTouching()
    {
        int touching = 0;
        foreach (Finger finger in Input.Fingers)
            if (!finger.IsLifted) touching++;
        return touching >= 2;
    }
}
