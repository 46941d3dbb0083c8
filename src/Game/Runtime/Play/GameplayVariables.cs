using Brackwen.WorldCamFeature;
using Engine;
using GameFrameworkV1;
using Interactable;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

/// <summary>What the player sees at the moment: the world, its cameras, what lies over it.</summary>
public sealed class GameplayVariables
{
    [RunState] private static GameplayVariables? _instance;

    private readonly List<object> _fullScreenOverlays = [];
    private readonly BasicBool _hasAnyFullscreenOverlay = new();
    private readonly DynamicObjectReference<CameraMode> _cameraModeRef = new();

    private GameplayVariables() => GamePauseHelper.OnApplicationPauseChanged += paused =>
    {
        if (!paused) ValidateFullscreenOverlays();
    };

    /// <summary>Raised whenever the world is set, even if it is the same.</summary>
    public CallbackList OnActiveWorldChanged { get; set; } = new();

    public static GameplayVariables Instance => _instance ??= new();

    /// <summary>Nobody plays: a test looks at the game without its interface.</summary>
    public bool IsNonUITestEnvironment { get; private set; }

    public IBool HasAnyFullscreenOverlay => _hasAnyFullscreenOverlay;

    public IDynamicObjectReference<CameraMode> CameraModeRef => _cameraModeRef;

    /// <summary>The camera through which the player looks.</summary>
    public WorldCam? ActiveWorldCam { get; private set; }

    /// <summary>The one above the factory, also while the player looks through another.</summary>
    public WorldCam? ActiveFactoryZoneWorldCam { get; private set; }

    private Universe? CurrentUniverse { get; set; }

    private World? ActiveWorld { get; set; }

    public Universe? GetUniverse() => CurrentUniverse;

    public void SetUniverse(Universe? u) => CurrentUniverse = u;

    public World? GetActiveWorld() => ActiveWorld;

    public void SetActiveWorld(World? world)
    {
        ActiveWorld = world;
        OnActiveWorldChanged.Invoke();
    }

    public void SetActiveWorldCam(WorldCam? cam) => ActiveWorldCam = cam;

    public void SetActiveFactoryZoneWorldCam(WorldCam? cam) => ActiveFactoryZoneWorldCam = cam;

    public CameraMode GetCurrentCameraMode() => _cameraModeRef.GetTargetObject_T();

    public void SetCameraMode(CameraMode mode) => _cameraModeRef.SetTargetObject_T(mode);

    public void SetNonUITestEnvironment(bool isNonUITestEnvironment) => IsNonUITestEnvironment = isNonUITestEnvironment;

    public IReadOnlyList<object> GetFullscreenOverlays() => _fullScreenOverlays;

    /// <summary>Says that something hides the whole world, so that nothing is drawn below it.</summary>
    public void RegisterFullscreenOverlay(object obj)
    {
        if (_fullScreenOverlays.Contains(obj)) return;
        _fullScreenOverlays.Add(obj);
        _hasAnyFullscreenOverlay.SetValue(true);
    }

    public void UnregisterFullscreenOverlay(object obj)
    {
        if (_fullScreenOverlays.Remove(obj)) _hasAnyFullscreenOverlay.SetValue(_fullScreenOverlays.Count > 0);
    }

    /// <summary>An overlay that went without a word would hide the world for ever.</summary>
    public void ValidateFullscreenOverlays()
    {
        if (_fullScreenOverlays.RemoveAll(overlay => !overlay.Exists() || overlay is Popup { IsOn: false }) == 0) return;
        Logger.Error<GameplayVariables>("Removed some fullscreen overlays that were no longer valid (_debug)");
        _hasAnyFullscreenOverlay.SetValue(_fullScreenOverlays.Count > 0);
    }
}
