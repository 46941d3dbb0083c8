using Engine;

/// <summary>Fingers on the world. Those that went down on the interface are none of its business.</summary>
[DeclaredOnly]
public sealed class InputController : SceneComponent
{
    /// <summary>Every frame for every finger, with its place among them.</summary>
    public static event Action<Finger, int>? OnGameFinger { add { } remove { } }

    public static event Action<Finger>? OnGameFingerDown { add { } remove { } }

    public static event Action<Finger>? OnGameFingerUp { add { } remove { } }

    /// <summary>Quick, and with one finger only.</summary>
    public static event Action<Finger>? OnGameFingerSwipe { add { } remove { } }

    public static event Action<Finger>? OnGameFingerTap { add { } remove { } }

    /// <summary>By how much two fingers have spread in this frame.</summary>
    public static event Action<float>? OnGameFingerPinch { add { } remove { } }
}
