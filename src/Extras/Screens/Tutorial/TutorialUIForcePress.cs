using Engine;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using OstrelExtra;

public enum TutorialUIForcePressLayerType { Normal = 0, OverPopupsAndSheets = 10 }

/// <summary>Has a lesson ask for one press: while it is on, or between two calls.</summary>
public sealed class TutorialUIForcePress : SceneComponent
{
    public enum VersionMode { V1 = 0, V2 = 1 }

    /// <summary>What the player is to press.</summary>
    public UiRect? target;

    public bool toggleOnEnability;
    public VersionMode versionMode;
    public TutorialUIForcePressLayerType v2LayerType;

    public bool IsForcing { get; private set; }

    private TutorialUIForcePressLayer Layer =>
        versionMode == VersionMode.V1 ? TutorialUIForcePressFollower.Layer : TutorialUIForcePressStatics.GetLayer(v2LayerType);

    public void RegisterForce()
    {
        IsForcing = true;
        if (target.Exists()) Layer.RegisterForce(target);
    }

    public void UnregisterForce()
    {
        IsForcing = false;
        if (target != null) Layer.UnregisterForce(target);
    }

    public void SwitchTarget(UiRect? to)
    {
        bool isForcing = IsForcing;
        if (isForcing) UnregisterForce();
        target = to;
        if (isForcing) RegisterForce();
    }

    protected override void OnEnabled()
    {
        if (toggleOnEnability) RegisterForce();
    }

    protected override void OnDisabled()
    {
        if (toggleOnEnability) UnregisterForce();
    }
}

/// <summary>What lessons want pressed on one level of the screen. The newest wish counts; when it is gone, the one before returns.</summary>
public sealed class TutorialUIForcePressLayer
{
    private readonly List<UiRect> _forceRects = [];
    private UiRect? _currentForceRect;

    public CallbackList<TutorialUIForcePressLayer> OnForceRectChanged { get; set; } = new();

    /// <summary>Null while nothing is to be pressed.</summary>
    public UiRect? CurrentForceRect => _currentForceRect.OrNull();

    public void RegisterForce(UiRect rect)
    {
        _forceRects.Remove(rect);
        _forceRects.Add(rect);
        Refresh();
    }

    public void UnregisterForce(UiRect rect)
    {
        if (_forceRects.Remove(rect)) Refresh();
    }

    private void Refresh()
    {
        _forceRects.RemoveAll(static rect => !rect.Exists());
        UiRect? newest = _forceRects.LastOrDefault();
        if (newest == _currentForceRect) return;
        _currentForceRect = newest;
        OnForceRectChanged.Invoke(this);
    }
}

public static class TutorialUIForcePressStatics
{
    [field: RunState] public static TutorialUIForcePressLayer Layer_Normal { get; private set; } = new();

    [field: RunState] public static TutorialUIForcePressLayer Layer_OverPopupsAndSheets { get; private set; } = new();

    public static TutorialUIForcePressLayer GetLayer(TutorialUIForcePressLayerType type) =>
        type == TutorialUIForcePressLayerType.OverPopupsAndSheets ? Layer_OverPopupsAndSheets : Layer_Normal;
}

/// <summary>Lays something over what is to be pressed.</summary>
public abstract class AForcePressFollower : SceneComponent
{
    [Needed] public RectTransformFollower follower = null!;

    private TutorialUIForcePressLayer? _layer;

    protected abstract TutorialUIForcePressLayer FollowedLayer { get; }

    protected override void OnEnabled()
    {
        _layer = FollowedLayer;
        this.Listen(_layer.OnForceRectChanged, Refresh);
        Refresh(_layer);
    }

    protected virtual void Refresh(TutorialUIForcePressLayer layer) => follower.SetTarget(layer.CurrentForceRect);
}

/// <summary>Lays something over what marks of the first version want pressed: they all share one layer.</summary>
public sealed class TutorialUIForcePressFollower : AForcePressFollower
{
    [field: RunState] public static TutorialUIForcePressLayer Layer { get; private set; } = new();

    protected override TutorialUIForcePressLayer FollowedLayer => Layer;
}

/// <summary>Lays an overlay over what is to be pressed, and switches on what belongs to it, such as a shade with a hole and a hand.</summary>
public sealed class TutorialUIForcePressForcerV2 : AForcePressFollower
{
    public TutorialUIForcePressLayerType layerType;
    public List<SceneObject> activateWhenHasFollowing = [];

    protected override TutorialUIForcePressLayer FollowedLayer => TutorialUIForcePressStatics.GetLayer(layerType);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        follower.SetTarget(null);
    }

    protected override void Refresh(TutorialUIForcePressLayer layer)
    {
        base.Refresh(layer);
        foreach (SceneObject thing in activateWhenHasFollowing) thing.Active = layer.CurrentForceRect != null;
    }
}

/// <summary>Shows the one of four hands that has the most room beside what it points at.</summary>
public sealed class TutorialUIForcePressForcerV2_HandActivator : SceneComponent
{
    [Needed] public UiRect positionRect = null!;
    [Needed] public SceneObject handBottomLeft = null!, handBottomRight = null!, handTopLeft = null!, handTopRight = null!;

    protected override void OnEnabled() => Place();

    protected override void OnUpdate() => Place();

    private void Place()
    {
        if (positionRect.RootCanvas?.UiRect is not { } canvas) return;
        Vector2 centre = (Vector2)canvas.PointFromWorld(positionRect.PointToWorld(positionRect.Rect.Center));
        Vector2 place = canvas.Rect.InnerInverseLerpUnclamped(centre);
        bool isLeft = place.X < 0.5f, isLow = place.Y < 0.5f;
        handTopRight.Active = isLeft && isLow;
        handTopLeft.Active = !isLeft && isLow;
        handBottomRight.Active = isLeft && !isLow;
        handBottomLeft.Active = !isLeft && !isLow;
    }
}
