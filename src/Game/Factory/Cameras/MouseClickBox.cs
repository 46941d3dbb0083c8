using Engine;
using KZRA.Core;

namespace Brackwen.WorldCamFeature;

/// <summary>A part of the world that a tap hits.</summary>
public class MouseClickBox : SceneComponent
{
    /// <summary>If a tap hits several boxes, the one with the highest number gets it.</summary>
    public int priority;

    public DesignerEvent? OnTap;

    /// <summary>The box as seen from the object.</summary>
    [Authored] private Box _bounds = new(new(0, 0, 5), new(15, 5, 15));

    /// <summary>All boxes that are switched on.</summary>
    [field: RunState] public static HashSet<MouseClickBox> Actives { get; } = [];

    /// <summary>While there are any, taps hit nothing else; not even a lesson keeps them off.</summary>
    [field: RunState] public static HashSet<MouseClickBox> ForceClicks { get; } = [];

    public IEnumerable<Vector3> WorldPoints => _bounds.GetCorners().Select(Transform.PointToWorld);

    public Box WorldBounds => _bounds.Mapped(Transform.ToWorld);

    public virtual int Priority => priority;

    public void RegisterForceClick(bool force)
    {
        if (force) ForceClicks.Add(this);
        else ForceClicks.Remove(this);
    }

    public virtual bool CanTap() => true;

    /// <param name="distance">Counted in the object's own space.</param>
    public bool Intersects(Ray ray, out float distance) =>
        _bounds.Hit(new(Transform.PointFromWorld(ray.Origin), Transform.VectorFromWorld(ray.Direction)), out distance);

    public virtual void ProcessTapped() => OnTap?.Invoke();

    protected override void OnEnabled()
    {
        if (Actives.Count == 0) InputController.OnGameFingerTap += HandleTap;
        Actives.Add(this);
    }

    protected override void OnDisabled()
    {
        Actives.Remove(this);
        if (Actives.Count == 0) InputController.OnGameFingerTap -= HandleTap;
    }

    protected override void OnDestroyed() => ForceClicks.Remove(this);

    private static void HandleTap(Finger finger)
    {
        if (ForceClicks.Count == 0 && TutorialManager.Instance is { IsShowing: true }) return;
        if (GameplayVariables.Instance.ActiveWorldCam.OrNull()?.normalCam.OrNull() is not { } camera) return;
        Ray ray = camera.ScreenRay(finger.Position);
        MouseClickBox? hit = null;
        float nearest = 0;
        foreach (MouseClickBox box in ForceClicks.Count > 0 ? ForceClicks : Actives)
        {
            if (!box.CanTap() || !box.Intersects(ray, out float distance)) continue;
            if (hit != null && (box.Priority, -distance).CompareTo((hit.Priority, -nearest)) <= 0) continue;
            (hit, nearest) = (box, distance);
        }
        hit?.ProcessTapped();
    }
}
