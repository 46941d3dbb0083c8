using Engine;
using OstrelExtra;
using Varrow;

namespace Brackwen.WorldCamFeature;

/// <summary>
/// Shows a world from above. Fingers pull it about and zoom; whatever opens a sheet is brought into the part of the screen
/// that the sheet leaves free.
/// </summary>
public sealed partial class WorldCam : SceneComponent
{
    /// <summary>What the player looks through: 0 is the normal view, 1 the one of what has its sheet open.</summary>
    [Needed] public CameraBlender blender = null!;

    /// <summary>Where the normal view is to go. The view glides after it.</summary>
    [Needed] public Transform normalMoveReference = null!;

    /// <summary>The point that the normal view looks at, with its angle.</summary>
    [Needed] public Transform normalMove = null!;

    /// <summary>Below it, the place of the camera.</summary>
    [Needed] public Transform normalDist = null!;
    [Needed] public SceneCamera normalCam = null!;
    public SoundListener? normalAudio;

    /// <summary>How lazily the view follows a finger, from 0 for at once.</summary>
    public float moveSmooth = 0.85f;

    /// <summary>How smoothly the view follows after a swipe.</summary>
    public float swipeSmooth = 0.85f;

    /// <summary>How far a swipe carries, in lengths of the swipe.</summary>
    public float swipeSensitivity = 2.5f;

    /// <summary>How far the view rolls on when a finger lets go, in steps like the last.</summary>
    public float upswipeSensitivity = 10;

    /// <summary>How lazily the view zooms, from 0 for at once.</summary>
    public float zoomSmooth = 0.85f;

    /// <summary>How strongly a pinch zooms; with the next, 1 keeps to the fingers.</summary>
    public float pinchSensitivity = 0.1f;
    public float mobileZoomMult = 6;

    /// <summary>Half the height of what is in view, for the player.</summary>
    public RangeFloat orthoSizeRange = new(30, 80);

    /// <summary>Half the width of what the player can bring into view: in wide windows this ends the zoom before the height does.</summary>
    public float maxHalfWidth = float.PositiveInfinity;

    /// <summary>How far shadows are drawn at both ends of the zoom.</summary>
    public RangeFloat shadowDistanceRange = new(150, 350);

    /// <summary>How far the camera is from what it looks at, at both ends of the zoom.</summary>
    public RangeFloat offsetRange = new(75, 200);

    /// <summary>The point that the other view looks at, with its angle.</summary>
    [Needed] public Transform focusMove = null!;

    /// <summary>Below it, the place of the camera.</summary>
    [Needed] public Transform focusDist = null!;
    [Needed] public SceneCamera focusCam = null!;
    public SoundListener? focusAudio;

    /// <summary>Sees all that the player can bring into view, for whoever draws and wants to know what may come. It is never shown.</summary>
    public SceneCamera? widestCam;

    /// <summary>How long the camera takes from one view to the other, in seconds.</summary>
    public float focusDuration = 0.4f;

    /// <summary>Stays where the sheet has led when it closes.</summary>
    public bool unfocusInPlace = true;

    protected override void OnEnabled()
    {
        this.Listen(InputController.OnGameFinger, OnFinger);
        this.Listen(InputController.OnGameFingerSwipe, OnSwipe);
        this.Listen(InputController.OnGameFingerPinch, OnPinch);
        this.Listen(SheetControllerStatics.OnShow, OnSheetShown);
        this.Listen(SheetControllerStatics.OnDismiss, Unfocus);
        this.Listen(GameplayVariables.Instance.HasAnyFullscreenOverlay, OnOverlayChanged);
        this.ListenToResize(OnResized);
        OnOverlayChanged();
        SwitchAudio();
        TargetOrthoSize = normalCam.HalfHeight;
        UpdateOffsetDistanceAndShadow(normalCam.HalfHeight, normalDist);
        UpdateViewBounds();
    }

    protected override void OnStarted() => OnResized();

    protected override void OnLateUpdate()
    {
        if (_viewableBounds == null) PlaceWidest();
        bool hasMoved = FollowReference(), hasZoomed = FollowZoom();
        if (hasMoved || hasZoomed) blender.UpdateBlend();
        NoticeReturn();
    }

    /// <summary>The world needs no picture behind something that fills the screen.</summary>
    private void OnOverlayChanged() => blender.ToggleTarget(!GameplayVariables.Instance.HasAnyFullscreenOverlay.Value);

    private void SwitchAudio()
    {
        normalAudio?.Enabled = !IsFocusing;
        focusAudio?.Enabled = IsFocusing;
    }
}
