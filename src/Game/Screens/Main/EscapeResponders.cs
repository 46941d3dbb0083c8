using CharacterXItem;
using Engine;
using Varrow;

/// <summary>The back key does nothing during a lesson or while the game is busy.</summary>
public sealed class EscapeBlocker : SceneComponent, IEscapeResponder
{
    public bool HandleEscape() =>
        TutorialManager.Instance is { IsShowing: true } || GameplayStatics.IsInTransition || BlockUIStatics.IsBlocking || BlockUIStatics.IsInvisibleBlocking;
}

/// <summary>
/// The back key closes what lies above all popups: a bubble, the welcome for somebody new, or what was just made. A video only when it is over, and
/// a question of the device wants an answer.
/// </summary>
public sealed class OverlayEscapeResponder : SceneComponent, IEscapeResponder
{
    public bool HandleEscape()
    {
        if (Mediation.IsAdShowing) Scenes.FindComponent<Commercial>()?.Leave();
        else if (Device.Dialogs.Count > 0) return true;
        else if (InfoPanelUI.Instance?.Open is { } bubble) bubble.Hide();
        else if (SupervisorHiredScreen.Current is { screen.Active: true } welcome) welcome.Close();
        else if (ItemMadeScreen.Current is { screen.Active: true } made) made.Close();
        else return false;
        return true;
    }
}

/// <summary>The back key closes the sheet that is open, whatever screen it belongs to.</summary>
public sealed class SheetEscapeResponder : SceneComponent, IEscapeResponder
{
    public bool HandleEscape() => SheetController.Instance?.HandleEscape() == true;
}

/// <summary>The back key leads from the village to the factory.</summary>
public sealed class VillageEscapeResponder : SceneComponent, IEscapeResponder
{
    public bool HandleEscape()
    {
        if (GameplayVariables.Instance.GetCurrentCameraMode() != CameraMode.Village) return false;
        Scenes.FindComponent<VillageToggle>()?.Toggle();
        return true;
    }
}

/// <summary>The back key ends a walk.</summary>
public sealed class WalkEscapeResponder : SceneComponent, IEscapeResponder
{
    public bool HandleEscape()
    {
        if (GameplayVariables.Instance.GetCurrentCameraMode() != CameraMode.FirstPerson) return false;
        GameplayVariables.Instance.SetCameraMode(CameraMode.World);
        return true;
    }
}

/// <summary>When there is nothing left to close, the back key asks whether the player wants to leave.</summary>
public sealed class QuitEscapeResponder : SceneComponent, IEscapeResponder
{
    public bool HandleEscape()
    {
        PopupController.Instance?.ShowQuitGamePopup();
        return true;
    }
}
