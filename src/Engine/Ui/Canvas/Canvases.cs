namespace Engine;

/// <summary>The canvases that are on.</summary>
internal static class Canvases
{
    [RunState] private static readonly List<UiCanvas> On = [], Shown = [];

    public static IReadOnlyList<UiCanvas> InDrawingOrder
    {
        get
        {
            // Nearly always sorted already, since little changes between two frames.
            for (int i = 1; i < On.Count; i++)
                for (int j = i; j > 0 && Compare(On[j - 1], On[j]) > 0; j--) (On[j], On[j - 1]) = (On[j - 1], On[j]);
            Shown.Clear();
            foreach (UiCanvas canvas in On)
            {
                if (!canvas.DrawsAlone || IsHidden(canvas)) continue;
                if (canvas.CoversAll) Shown.Clear();
                Shown.Add(canvas);
            }
            return Shown;
        }
    }

    public static void Add(UiCanvas canvas) => On.Add(canvas);

    public static void Remove(UiCanvas canvas) => On.Remove(canvas);

    public static void FillViews()
    {
        for (int i = 0; i < On.Count; i++) On[i].FillView();
    }

    public static void FollowCameras()
    {
        for (int i = 0; i < On.Count; i++)
            if (On[i].Mode == CanvasMode.Camera) On[i].FillView();
    }

    public static void Announce()
    {
        for (int i = 0; i < On.Count; i++) On[i].TellLayoutFinished();
        for (int i = 0; i < On.Count; i++) On[i].TellGraphicsFinished();
    }

    private static bool IsHidden(UiCanvas canvas)
    {
        for (UiCanvas? above = Above(canvas); above != null; above = Above(above))
            if (!above.IsOn) return true;
        return false;
    }

    private static UiCanvas? Above(UiCanvas canvas) => canvas.UiRect?.ParentRect?.Canvas;

    private static int Compare(UiCanvas a, UiCanvas b)
    {
        int order = (a.Mode == CanvasMode.Overlay).CompareTo(b.Mode == CanvasMode.Overlay);
        if (order == 0) order = (a.Order ?? 0).CompareTo(b.Order ?? 0);
        if (order == 0 && a.Mode != CanvasMode.Overlay) order = DistanceOf(b).CompareTo(DistanceOf(a));
        return order != 0 ? order : CompareInTree(a.Transform, b.Transform);
    }

    private static float DistanceOf(UiCanvas canvas)
    {
        if (canvas.Mode == CanvasMode.Camera) return canvas.PlaneDistance;
        if (canvas.Camera is not { } camera) return 0;
        return Vector3.Dot(canvas.Transform.Position - camera.Transform.Position, camera.Transform.Forward);
    }

    /// <summary>Parents before their children, siblings in their order.</summary>
    private static int CompareInTree(Transform a, Transform b)
    {
        int depthA = DepthOf(a), depthB = DepthOf(b), deeper = depthA.CompareTo(depthB);
        for (; depthA > depthB; depthA--) a = a.Parent!;
        for (; depthB > depthA; depthB--) b = b.Parent!;
        if (a == b) return deeper;
        for (; a.Parent != b.Parent; a = a.Parent!) b = b.Parent!;
        return a.Parent == null && a.Object.OwnScene != b.Object.OwnScene
            ? a.Object.InstanceId.CompareTo(b.Object.InstanceId)
            : a.SiblingIndex.CompareTo(b.SiblingIndex);
    }

    private static int DepthOf(Transform at)
    {
        int depth = 0;
        for (Transform? above = at.Parent; above != null; above = above.Parent) depth++;
        return depth;
    }
}
