using Engine;
using KZRA.Core;
using KZRA.Core.Poolings;

namespace OstrelExtra;

/// <summary>
/// Shows a hand that points at what the player should press next, for a while. It stands on the side towards the screen's
/// middle and follows its target.
/// </summary>
public sealed class GlobalPointerRegistry : SingletonMono<GlobalPointerRegistry>
{
    /// <summary>How far the hand reaches over the target's edge.</summary>
    private const float Overlap = 20;

    /// <summary>Covers the screen; the hands are placed in its space.</summary>
    [Needed] public UiRect screenTotal = null!;

    /// <summary>The template of a hand that points up.</summary>
    [Needed] public UiRect handPrefab = null!;

    public UiRect? spawnParent;

    private readonly List<PointerRequest> _requests = [];
    private UiRect? _rootCanvas;

    /// <summary>Whoever has a hand already gets no other one, and nobody gets one while the registry is off.</summary>
    /// <param name="duration">In seconds.</param>
    public void RequestPointerOn(UiRect target, object requestedObject, float duration)
    {
        if (!IsOn || Find(requestedObject) != null) return;
        _requests.Add(new(target, requestedObject, duration, ObjectPooling.Spawn(handPrefab, spawnParent)!));
    }

    public void UnrequestPointer(object requestedObject)
    {
        if (Find(requestedObject) is { } request) ClearPointer(request);
    }

    public void ClearPointer(PointerRequest request)
    {
        if (_requests.Remove(request) && request.SpawnedHand.Exists()) ObjectPooling.Despawn(request.SpawnedHand);
    }

    public void ClearAllPointers()
    {
        while (_requests.Count > 0) ClearPointer(_requests[^1]);
    }

    /// <summary>Where a rectangle stands on the screen, as parts of its size.</summary>
    public Rect GetScreenNormalizedRect(UiRect target)
    {
        if (!_rootCanvas.Exists()) return new(0.25f, 0.25f, 0.5f, 0.5f);
        Rect all = _rootCanvas.Rect;
        Vector2 min = (Vector2)_rootCanvas.PointFromWorld(target.PointToWorld(target.Rect.Min));
        Vector2 max = (Vector2)_rootCanvas.PointFromWorld(target.PointToWorld(target.Rect.Max));
        return Rect.Between((min - all.Min) / all.Size, (max - all.Min) / all.Size);
    }

    /// <summary>Lets a hand point at a part of the screen.</summary>
    public void SetFocus(Rect normalisedRect, UiRect hand)
    {
        Rect screen = screenTotal.Rect;
        Vector2 way = (normalisedRect.Center - new Vector2(0.5f, 0.5f)).Normalized;
        // In the very middle there is no way: up will do.
        if (way.LengthSquared <= 0.1f) way = Vector2.Up;
        Vector2 reach = Vector2.Max(normalisedRect.Size * screen.Size / 2 - Vector2.One * Overlap, Vector2.Zero);
        hand.Position = screenTotal.PointToWorld(screen.InnerLerp(normalisedRect.Center) - reach * way);
        hand.LocalRotation = Quaternion.FromToRotation(Vector3.Up, way);
    }

    protected override void OnUpdate()
    {
        for (int i = _requests.Count - 1; i >= 0; i--)
        {
            PointerRequest request = _requests[i];
            request.ProgressTime(FrameTime.Step);
            if (request.TargetRect.Exists()) SetFocus(GetScreenNormalizedRect(request.TargetRect), request.SpawnedHand);
            if (request.IsExpired || !request.TargetRect.Exists()) ClearPointer(request);
        }
    }

    protected override void OnEnabled() => _rootCanvas = UiRect?.RootCanvas?.UiRect;

    protected override void OnDisabled() => ClearAllPointers();

    private PointerRequest? Find(object requestedObject) => _requests.Find(request => request.RequestedObject == requestedObject);
}
