using Engine;
using KZRA.Core.CallbackLists;
using Varrow;

/// <summary>Hands on what the stick and the drag area on the screen are told, to whoever walks through the world.</summary>
public sealed class FirstPersonInput : SceneComponent
{
    [field: RunState] public static CallbackList<Vector2> OnJoystick { get; set; } = new();

    [field: RunState] public static CallbackList<Vector2> OnDrag { get; set; } = new();

    public void OnInputJoystick(Vector2 tilt) => OnJoystick.Invoke(tilt);

    public void OnInputDrag(Vector2 step) => OnDrag.Invoke(step);
}

/// <summary>Lets the player walk through the world, and look at it from above again.</summary>
public sealed class FirstPersonToggle : SceneComponent
{
    public void Toggle()
    {
        // As on the way to the village, while the camera above still hears of it.
        SheetController.Instance?.Dismiss(true);
        GameplayVariables variables = GameplayVariables.Instance;
        variables.SetCameraMode(variables.GetCurrentCameraMode() == CameraMode.FirstPerson ? CameraMode.World : CameraMode.FirstPerson);
    }
}
