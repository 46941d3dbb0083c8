using Engine;
using KZRA.Core.MVC;
using Varrow.Idle;

namespace Brackwen.WorldCamFeature;

/// <summary>Hands the group on to the views below.</summary>
public sealed class WorldCamGroupView : View<WorldCamGroup>;

/// <summary>Hears when the player looks another way.</summary>
public abstract class AWorldCamGroupModeView : View<WorldCamGroup>
{
    protected override void OnSetup()
    {
        base.OnSetup();
        Refresh();
        Listen(GameplayVariables.Instance.CameraModeRef.OnTargetObjectTChanged, Refresh);
    }

    protected abstract void Refresh();
}

/// <summary>Switches things on and off with the group's way of looking.</summary>
public sealed class WorldCamGroupView_ActivateGameObjects : AWorldCamGroupModeView
{
    public SceneObject[] activateIfRightCameraMode = [];
    public SceneObject[] deactivateIfRightCameraMode = [];

    protected override void Refresh()
    {
        bool isCurrent = Data is { IsCurrent: true };
        foreach (SceneObject thing in activateIfRightCameraMode) thing.OrNull()?.Active = isCurrent;
        foreach (SceneObject thing in deactivateIfRightCameraMode) thing.OrNull()?.Active = !isCurrent;
    }
}

/// <summary>Lets everyone know through which camera the player looks.</summary>
public sealed class WorldCamGroupView_WorldCamBinding : AWorldCamGroupModeView
{
    public WorldCam? worldCam;

    private World? _world;

    protected override void OnSetup()
    {
        base.OnSetup();
        _world = Data?.World;
        Listen(_world?.OnActivationChanged, Refresh);
    }

    protected override void Refresh()
    {
        if (Data is not { World.Activated: true }) return;
        if (Data.IsCurrent) GameplayVariables.Instance.SetActiveWorldCam(worldCam);
        if (Data.CameraMode == CameraMode.World) GameplayVariables.Instance.SetActiveFactoryZoneWorldCam(worldCam);
    }
}

/// <summary>Lets a camera look for the bounds of the world that was just put around it.</summary>
public sealed class WorldCamGroupView_WorldCamInitializing : View<WorldCamGroup>
{
    public WorldCam? worldCam;

    protected override void OnSetup()
    {
        base.OnSetup();
        worldCam.OrNull()?.ResetBounds();
    }
}
