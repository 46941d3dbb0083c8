using Engine;
using KZRA.Core.CallbackLists;

/// <summary>Fingers on the world. Those that went down on the interface are none of its business.</summary>
public sealed class InputController : SceneComponent
{
    /// <summary>What takes longer moves the view instead of flinging it.</summary>
    private const float SwipeSeconds = 0.125f;

    [RunState] private static InputController? _main;

    /// <summary>Every frame for every finger, with its place among them.</summary>
    [field: RunState] public static CallbackList<Finger, int> OnGameFinger { get; set; } = new();

    [field: RunState] public static CallbackList<Finger> OnGameFingerDown { get; set; } = new();

    [field: RunState] public static CallbackList<Finger> OnGameFingerUp { get; set; } = new();

    /// <summary>Quick, and with one finger only.</summary>
    [field: RunState] public static CallbackList<Finger> OnGameFingerSwipe { get; set; } = new();

    /// <summary>A tap with one finger.</summary>
    [field: RunState] public static CallbackList<Finger> OnGameFingerTap { get; set; } = new();

    /// <summary>How much wider apart the fingers are than in the last frame: above 1 they spread, below they close.</summary>
    [field: RunState] public static CallbackList<float> OnGameFingerPinch { get; set; } = new();

    /// <summary>The fingers that are down, in the order in which they came.</summary>
    public List<Finger> CurrGameFingers { get; } = [];

    /// <summary>The finger went down on a sign over the world, but drags what lies behind it.</summary>
    public static void Take(Finger finger)
    {
        if (_main is not { } main || main.CurrGameFingers.Contains(finger)) return;
        main.CurrGameFingers.Add(finger);
        OnGameFingerDown.Invoke(finger);
    }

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
            if (!finger.BeganOverInterface || CurrGameFingers.Contains(finger)) Follow(finger);
        Pinch();
    }

    private void Follow(Finger finger)
    {
        if (finger.IsNew) Take(finger);
        int index = CurrGameFingers.IndexOf(finger);
        if (index < 0) return;
        OnGameFinger.Invoke(finger, index);
        if (finger.IsSwipe && finger.Age <= SwipeSeconds && !IsMultiTouching()) OnGameFingerSwipe.Invoke(finger);
        if (finger.IsTap && !IsMultiTouching()) OnGameFingerTap.Invoke(finger);
        if (finger.IsLifted && CurrGameFingers.Remove(finger)) OnGameFingerUp.Invoke(finger);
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
            OnGameFingerPinch.Invoke(distance / previousDistance);
    }

    private static bool IsMultiTouching()
    {
        int touching = 0;
        foreach (Finger finger in Input.Fingers)
            if (!finger.IsLifted) touching++;
        return touching >= 2;
    }
}
