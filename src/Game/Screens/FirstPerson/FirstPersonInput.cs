using Engine;

[DeclaredOnly]
public sealed class FirstPersonInput : SceneComponent
{
    public static event Action<Vector2>? OnJoystick { add { } remove { } }

    public static event Action<Vector2>? OnDrag { add { } remove { } }
}
