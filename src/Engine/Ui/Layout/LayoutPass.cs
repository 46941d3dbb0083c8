namespace Engine;

/// <summary>
/// Lays out what was marked since the last frame. A layout begins at the outermost arrangement that the marked
/// rectangle can influence: first all widths, then all heights; in each half, everything is measured from the leaves up
/// and then arranged from the root down.
/// </summary>
internal static class LayoutPass
{
    /// <summary>Listeners may ask for another layout during one. What has not settled by then waits for the next frame.</summary>
    private const int MostRounds = 5;

    [RunState] private static readonly List<UiRect> Marked = [];

    /// <summary>Where layouts began that run now: listeners can start one within another.</summary>
    private static readonly List<UiRect> Running = [];

    private static UiRect? _arranging;
    private static int _lastTurn;

    /// <summary>Changes whenever sizes have to be measured anew; 0 outside a layout.</summary>
    public static int Turn { get; private set; }

    public static void Mark(UiRect rect)
    {
        if (rect.IsLayoutMarked) return;
        rect.IsLayoutMarked = true;
        Marked.Add(rect);
    }

    /// <summary>A rectangle changed by the steps that run now: they come to it anyway, so there is no need to mark it.</summary>
    public static bool Reaches(UiRect rect) => _arranging != null && rect.IsBelow(_arranging);

    /// <summary>What listeners change is their own doing, not that of the steps that run now.</summary>
    public static void TellResized(UiRect rect)
    {
        UiRect? arranging = _arranging;
        _arranging = null;
        Callbacks.Tell(rect.Object, Callback.RectSizeChanged, static c => c.OnRectSizeChanged());
        _arranging = arranging;
    }

    public static void Run()
    {
        Canvases.FollowCameras();
        LayOutMarked();
        UiScroll.SettleAll();
        UiMask.TellAll();
        Canvases.Announce();
    }

    public static void Rebuild(UiRect rect)
    {
        UiRect root = RootOf(rect);
        foreach (UiRect running in Running)
        {
            if (!root.IsBelow(running) && !running.IsBelow(root)) continue;
            Mark(rect);
            return;
        }
        LayOut(root);
    }

    private static void LayOutMarked()
    {
        List<UiRect> marked = Lend<List<UiRect>>.Take();
        for (int round = 0; round < MostRounds && Marked.Count > 0; round++)
        {
            marked.AddRange(Marked);
            Marked.Clear();
            foreach (UiRect rect in marked)
            {
                // An earlier layout of this round may have come by.
                if (!rect.IsLayoutMarked) continue;
                rect.IsLayoutMarked = false;
                if (rect.Object.ActiveInScene) LayOut(RootOf(rect));
            }
            marked.Clear();
        }
        Lend<List<UiRect>>.Return(marked);
    }

    private static UiRect RootOf(UiRect rect)
    {
        UiRect root = rect;
        for (UiRect? at = rect.ParentRect; at != null; at = at.ParentRect)
            if (at.IsLayoutMarked || root.Parent == at && at.HasLayoutStep) root = at;
        return root;
    }

    private static void LayOut(UiRect root)
    {
        (UiRect? arranging, int turn) = (_arranging, Turn);
        Running.Add(root);
        for (int axis = 0; axis < 2; axis++)
        {
            Turn = ++_lastTurn;
            Measure(root, axis);
            Arrange(root, axis);
        }
        Running.RemoveAt(Running.Count - 1);
        (_arranging, Turn) = (arranging, turn);
    }

    private static void Measure(UiRect rect, int axis)
    {
        if (axis == 0) rect.IsLayoutMarked = false;
        IReadOnlyList<Transform> children = rect.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i] is UiRect { Object.ActiveInScene: true } child) Measure(child, axis);
        IReadOnlyList<SceneComponent> components = rect.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not UiLayout { IsOn: true } layout) continue;
            if (axis == 0) Guard.Call(layout, static l => l.TakeWidth());
            else Guard.Call(layout, static l => l.TakeHeight());
        }
    }

    private static void Arrange(UiRect rect, int axis)
    {
        _arranging = rect;
        RunSteps(rect, axis, arrangements: false);
        RunSteps(rect, axis, arrangements: true);
        IReadOnlyList<Transform> children = rect.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i] is UiRect { Object.ActiveInScene: true } child) Arrange(child, axis);
    }

    /// <summary>What resizes the rectangle runs before what arranges its children.</summary>
    private static void RunSteps(UiRect rect, int axis, bool arrangements)
    {
        IReadOnlyList<SceneComponent> components = rect.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutStep step || !components[i].IsOn || components[i] is UiLayout != arrangements) continue;
            if (axis == 0) Guard.Call(step, static s => s.LayoutWidth());
            else Guard.Call(step, static s => s.LayoutHeight());
        }
    }
}
